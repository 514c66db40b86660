namespace Lumora.Server;

/// <summary>Adds a JSON line for each call to a file, without tokens and passwords.</summary>
public sealed class CallLog(string path)
{
    public void Write(Request request, IEnumerable<object?> parameters, Response answer) => File.AppendAllText(path, Json.Write(new
    {
        @class = request.clazz,
        request.method,
        @params = parameters,
        answer.code,
        pushes = answer.invoke?.Select(static it => it.method) ?? [],
    }) + "\n");
}
