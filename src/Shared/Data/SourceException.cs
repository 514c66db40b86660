namespace Lumora;

/// <summary>A fault in a source, told in the form that builds and editors turn into a link.</summary>
public sealed class SourceException(string file, int line, string message) : Exception($"{file}({line}): error SOURCE: {message}")
{
    /// <summary>One line about whatever a step of the build fails with.</summary>
    public static string Tell(Exception fault) => fault switch
    {
        SourceException => fault.Message,
        AggregateException { InnerExceptions: [SourceException first, ..] } => first.Message,
        _ => $"{AppDomain.CurrentDomain.FriendlyName} : error SOURCE: {fault.ToString().ReplaceLineEndings(" ")}",
    };
}
