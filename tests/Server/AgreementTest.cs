/*
 * Compares client and server without a running server. One test invokes the client's commands by
 * reflection with made-up arguments and lets the server's CallTable check each request. The other
 * searches the server's source text for response codes and asks ApiExceptControl whether the
 * caller gets to handle them.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>Game and server speak of the same calls and codes.</summary>
public partial class AgreementTest : EngineTest
{
    /// <summary>What the game answers for every feature, and what only a fault of the game can bring.</summary>
    private static readonly int[] ForAll = [ResponseCode.ACCESSTOKEN_EXPIRED, ResponseCode.DUPLICATE_LOGIN, ResponseCode.BAD_REQUEST,
        ResponseCode.SERVER_EXCEPTION, ResponseCode.NEED_ASSET_UPDATE];

    /// <summary>
    /// One element is enough for Any to fill an array or list of whatever type a parameter has.
    /// </summary>
    private static readonly JsonElement List = JsonSerializer.Deserialize<JsonElement>("[1]");

    [Fact]
    public void Every_command_of_the_game_finds_its_method_on_the_server()
    {
        // Holds the requests back while they are collected. They are dropped by stopAll before the
        // pause ends, so none with made-up arguments goes out.
        Client.pause(true);
        CallTable server = new();
        List<string> wrong = [];
        int count = 0;
        foreach (MethodInfo command in typeof(Client).Assembly.GetTypes()
            .Where(static it => it.BaseType is { IsGenericType: true } area && area.GetGenericTypeDefinition() == typeof(ICommand<>))
            .SelectMany(static it => it.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(static it => it.ReturnType == typeof(NetworkHandler)))
        {
            count++;
            Request sent = ((NetworkHandler)command.Invoke(null, [.. command.GetParameters().Select(static it => Any(it.ParameterType))])!).request;
            try
            {
                // The trip through JSON gives the arguments the form in which the server would
                // receive them.
                server.Check(Json.Read<Request>(Json.Write(sent))!);
            }
            catch (Refusal refusal)
            {
                // Collected rather than thrown, so that one run names all commands that do not
                // fit.
                wrong.Add($"{CallTable.Name(sent)}: {refusal.Message}");
            }
        }
        Client.stopAll();
        Client.pause(false);
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        // Without this the test would pass if the reflection filter no longer found any commands.
        Assert.True(count > 80);
    }

    [Fact]
    public void The_game_can_deal_with_every_code_by_which_the_server_refuses()
    {
        string server = Path.GetFullPath(Path.Combine(AppFolders.Assets, "..", "src", "Server"));
        // Matches any mention of a code in the source, whether or not it is thrown there.
        IEnumerable<int> thrown = Directory.EnumerateFiles(server, "*.cs", SearchOption.AllDirectories)
            .SelectMany(static file => Code().Matches(File.ReadAllText(file)))
            .Select(static it => (int)typeof(ResponseCode).GetField(it.Groups[1].Value)!.GetRawConstantValue()!);
        int[] codes = [.. thrown.Distinct().Except(ForAll)];
        // Shows that the search found something; an empty list would pass the next check.
        Assert.Contains(ResponseCode.NOT_ENOUGH_DIAMOND, codes);
        Assert.DoesNotContain(codes, static code => !ApiExceptControl.IsForCaller(code));
    }

    /// <summary>Something to call a command with.</summary>
    private static object? Any(Type type) =>
        type == typeof(string) ? "a"
        : type.IsEnum ? Enum.GetValues(type).GetValue(0)
        : type.IsValueType ? Activator.CreateInstance(type)
        : type.IsAssignableTo(typeof(Delegate)) ? null
        : type.IsArray || type.IsGenericType ? Json.Read(List, type)
        : RuntimeHelpers.GetUninitializedObject(type);

    [GeneratedRegex(@"\bResponseCode\.([A-Z_]+)")]
    private static partial Regex Code();
}
