namespace Lumora;

/// <summary>A fault in a source of the world, told in the form that editors turn into a link.</summary>
public sealed class SourceException(string file, int line, string message) : Exception($"{file}({line}): {message}");
