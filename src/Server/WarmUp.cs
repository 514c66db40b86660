namespace Lumora.Server;

/// <summary>
/// The program compiles itself as it goes, so that the first calls of a run take ten times as long as all others. Before the
/// player's own come, an invented one begins to play and asks for all that can be asked, in a store that nobody keeps.
/// </summary>
internal sealed class WarmUp(ServerTime time, GameWorld world, Population people)
{
    private readonly CallTable calls = new();

    public void Run()
    {
        using PlayerStore store = new(PlayerStore.InMemory);
        Authentication player = (Authentication)Answer("Account.createAuthentication").result!;
        object?[] login = [player.provider, player.userID, player.localPassword];
        Answer("Account.createAccount", [.. login, "Lumora", Language.jaJP, Channel.ANDROID]);
        Response entry = Answer("Account.login", [.. login, Channel.ANDROID, "", true, -1]);
        foreach (string question in calls.Questions)
            Answer(question, player.userObjectID, entry.invoke![0].paramz![0]);

        Response Answer(string name, params object?[] given)
        {
            string[] words = name.Split('.');
            Call call = new(store, time, world, people);
            Response answer = calls.Run(Json.Read<Request>(Json.Write(new Request { clazz = words[0], method = words[1], paramz = given }))!, call);
            Json.Write(answer);
            call.Save();
            return answer;
        }
    }
}
