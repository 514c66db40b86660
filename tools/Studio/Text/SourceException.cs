namespace Lumora.Studio;

/// <summary>A fault in a source, told in the form that builds and editors turn into a link.</summary>
public sealed class SourceException(string file, int line, string message)
    : Exception($"{file}({line}): error STUDIO: {message}");
