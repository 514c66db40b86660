/*
 * Speaks to a running server as the game does, naming a call as "Class.method" and reading the
 * code and result from the JSON that comes back. Call goes out without a login and MyCall for the
 * player who logged in last, whose Me and Token it needs. Restart puts up the server anew with
 * other options, which is how planned faults and the log of calls are switched on. Together the
 * tests cover how values are fitted to parameters, what becomes of repeated calls, and what is
 * written down.
 */
using System.Reflection;
using System.Text.Json;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class WireTest : ServerTest
{
    private static readonly string Log = Path.Combine(AppFolders.Persistent, "calls.json");

    [Fact]
    public async Task Calls_are_answered_by_the_method_of_their_name_and_with_fitting_values_alone()
    {
        JsonElement answer = await Call("Platform.getRegion");
        Assert.Equal((1000, "KR"), (Code(answer), answer.GetProperty("result").GetProperty("region").GetString()));
        // All of these are refused before a method runs: an unknown name, a method inherited from
        // object, too few or too many values, a text or null for a number, and 3,000,000,000,
        // which is beyond the int limit of 2,147,483,647. The name is compared along with the code
        // so that a failure tells which call it was.
        foreach ((string call, object?[] parameters) in new (string, object?[])[]
        {
            ("Platform.noSuchCall", []),
            ("Platform.ToString", []),
            ("Platform.checkAssetBundle", []),
            ("Platform.checkAssetBundle", ["x"]),
            ("Platform.checkAssetBundle", [null]),
            ("Platform.checkAssetBundle", [3_000_000_000]),
            ("Platform.checkAssetBundle", [1, 2]),
            ("Account.login", [7, "id", "password", 2, "3.4.4", false, -1]),
        })
            Assert.Equal((call, ResponseCode.BAD_REQUEST), (call, Code(await Call(call, parameters))));
    }

    /// <summary>Whatever somebody sends, the server answers what is wrong with it.</summary>
    [Fact]
    public async Task No_call_breaks_at_values_that_it_does_not_expect()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        List<string> broken = [];
        // Finds the calls by reflection, so a new one is tested without being added here.
        // DeclaredOnly leaves out what comes from object, and nested types are skipped because
        // they share the namespace.
        foreach (MethodInfo method in typeof(Server.Calls.Account).Assembly.GetTypes()
            .Where(static it => it is { Namespace: "Lumora.Server.Calls", IsNested: false })
            .SelectMany(static it => it.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)))
        {
            string name = $"{method.DeclaringType!.Name}.{method.Name}";
            object?[][] choices = [.. method.GetParameters().Select(static it => Extremes(it.ParameterType))];
            // As many rounds as the longest list of values has. The appended 1 gives a method
            // without parameters its one round, and keeps Max from failing on an empty sequence.
            for (int i = 0; i < choices.Select(static it => it.Length).Append(1).Max(); i++)
            {
                // All parameters move on together and a short list stays at its last value. With a
                // bool and an int there are five rounds, and the bool is true in the first and
                // false in the other four. Not every combination is tried.
                object?[] given = [.. choices.Select(it => it[Math.Min(i, it.Length - 1)])];
                int code = Code(method.IsDefined(typeof(OpenCallAttribute)) ? await Call(name, given) : await MyCall(name, given));
                // A refusal is a fine answer to nonsense. Only the code for an exception in the
                // server counts as broken.
                if (code == ResponseCode.SERVER_EXCEPTION)
                    broken.Add($"{name}({string.Join(", ", given)})");
            }
        }
        Assert.Empty(broken);

        // The enum case has to come first, since the type code of an enum is that of its number.
        // Enums give only their defined values. Numbers give both ends of their range and what
        // lies round zero, and types not named here get scraps of JSON as text.
        static object?[] Extremes(Type type) => Type.GetTypeCode(Nullable.GetUnderlyingType(type) ?? type) switch
        {
            _ when type.IsEnum => [.. type.GetEnumValues().Cast<object>().Select(Convert.ToInt64).Cast<object>()],
            TypeCode.Boolean => [true, false],
            TypeCode.Int16 => [short.MinValue, -1, 0, 1, short.MaxValue],
            TypeCode.Int32 => [int.MinValue, -1, 0, 1, int.MaxValue],
            TypeCode.Int64 => [long.MinValue, -1, 0, 1, long.MaxValue],
            TypeCode.Double => [double.MinValue, -1, 0, 1, double.MaxValue],
            TypeCode.String => ["", "\0", "%'", new string('ル', 1000), null],
            _ => ["", "null", "[null]", "[0,-1]", "{}"],
        };
    }

    [Fact]
    public async Task A_call_that_comes_again_is_answered_and_not_done_again()
    {
        const string Iv = "ABCDEFGHIJKLMNOP";
        // A new authentication differs each time, so an equal answer to the same Iv shows that the
        // call was not done twice. It must hold after a restart too, while a call without this Iv
        // gets another.
        JsonElement first = await Send(Iv, "Account.createAuthentication");
        Assert.Equal(first.ToString(), (await Send(Iv, "Account.createAuthentication")).ToString());
        await Restart(new());
        Assert.Equal(first.ToString(), (await Send(Iv, "Account.createAuthentication")).ToString());
        Assert.NotEqual(first.ToString(), (await Call("Account.createAuthentication")).ToString());
    }

    [Fact]
    public async Task An_answer_is_kept_however_much_others_call_meanwhile()
    {
        const string Iv = "ABCDEFGHIJKLMNOP";
        await Login(await CreateGuest("ルミ"));
        // Taken before the second login, which changes Me and Token. The repeated call must carry
        // the first player's values.
        object?[] who = [Me, Token];
        JsonElement first = await Send(Iv, "Account.refreshAccessToken", who);
        await Login(await CreateGuest("ウミ"));
        // Another player's 120 answers must not push out the one kept for the first.
        for (int i = 0; i < 120; i++)
            Assert.Equal(1000, Code(await MyCall("Account.changeLanguage", 1 + (i % 2))));
        Assert.Equal(first.ToString(), (await Send(Iv, "Account.refreshAccessToken", who)).ToString());
    }

    [Fact]
    public async Task Calls_go_wrong_as_planned()
    {
        // "-11001*2" answers with that code twice and then lets calls through. A fault without a
        // number strikes once: "drop" leaves the first call without an answer, and the next gets
        // one.
        await Restart(new() { Faults = PlannedFault.Parse("Platform.getRegion=-11001*2,Platform.getClientIP=drop,Account.createAuthentication=drop") });
        foreach (int code in new[] { -11001, -11001, 1000 })
            Assert.Equal(code, Code(await Call("Platform.getRegion")));
        await Assert.ThrowsAsync<HttpRequestException>(() => Call("Platform.getClientIP"));
        Assert.Equal(1000, Code(await Call("Platform.getClientIP")));
        // Wrong are a missing class, a missing outcome, a code that is not negative and an unknown
        // word.
        foreach (string wrong in new[] { "getRegion=-1", "Platform.getRegion", "Platform.getRegion=5", "Platform.getRegion=wait" })
            Assert.Throws<FormatException>(() => PlannedFault.Parse(wrong));
    }

    [Fact]
    public async Task The_log_of_calls_tells_no_secrets()
    {
        await Restart(new() { Calls = Log });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        await MyCall("Account.searchUser", "ル");
        await MyCall("Store.getStoreCardPackPoint", true);
        // For a method that does not exist, the log shows no values at all, only the refusal.
        await MyCall("Account.noSuchCall", "what");
        await Call("Account.createSNSAccount", 1, "lumi", "secret12", 3, "a token", "ルミ", 0, 2);
        string log = await File.ReadAllTextAsync(Log, TestContext.Current.CancellationToken);
        Assert.DoesNotContain(guest.localPassword, log);
        Assert.DoesNotContain(Token, log);
        // Password and token appear as "***" while the other values stay readable. The end of the
        // log is compared exactly, including the line break after the last entry.
        Assert.EndsWith("""
            {"class":"Account","method":"searchUser","params":["ル"],"code":1000,"pushes":[]}
            {"class":"Store","method":"getStoreCardPackPoint","params":[true],"code":1000,"pushes":[]}
            {"class":"Account","method":"noSuchCall","params":[],"code":-1001,"pushes":[]}
            {"class":"Account","method":"createSNSAccount","params":[1,"lumi","***",3,"***","ルミ",0,2],"code":-3118,"pushes":[]}

            """, log);
    }
}
