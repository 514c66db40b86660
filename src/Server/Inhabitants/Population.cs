namespace Lumora.Server;

/// <summary>The invented players, the same at every start. Their numbers stand before those of real players.</summary>
public sealed class Population(GameWorld world)
{
    private const int Size = 150;
    private const int CardsOfEach = 10;

    /// <summary>Above the first one skill counts in part, so that a good deck can win against the few best, too.</summary>
    private const double Strong = 0.75, PartAbove = 0.7;

    private readonly Lazy<Inhabitant[]> all = new(() => Invent(world));
    private readonly Lazy<ILookup<string, SourceRow>> messages = new(static () => SourceTable.Read("messages").ToLookup(static it => it.Text("tongue")));

    public IReadOnlyList<Inhabitant> All => all.Value;

    /// <summary>Null for a real player.</summary>
    public Inhabitant? Find(long id) => id is > 0 and <= Size ? All[(int)id - 1] : null;

    public Inhabitant? Find(string nickname) => All.FirstOrDefault(it => it.User.nickname == nickname);

    /// <summary>The card by which they present themselves. Now and then they say something else.</summary>
    public PlayerInfo Describe(Inhabitant person, DateOnly week)
    {
        SourceRow[] own = [.. messages.Value[person.Tongue]];
        SourceRow colors = own[person.Id % own.Length];
        short[] backgrounds = [.. world.Rows<LobbyBgData>().Select(static it => it.code)];
        CardInfo[] cards = Array.ConvertAll(person.Cards, static it =>
            new CardInfo { cardObejctID = 1, cardID = it.cardID, cardGrade = (int)it.grade, cardLevel = it.level });
        IGrouping<int, CardInfo> set = cards.DistinctBy(static it => it.cardID)
            .GroupBy(it => world.Find<CardData>(it.cardID)!.theme).MaxBy(static it => it.Count())!;
        return new()
        {
            uiColorTop = colors.Text("top"),
            uiColorBottom = colors.Text("bottom"),
            stateMsg = own[new Random((int)person.Id + (week.DayNumber / 7)).Next(own.Length)].Text("message"),
            repCardInfo = cards[0],
            repThemeCode = set.Key,
            repThemeCardList = [.. set],
            repLobbyBgCode = backgrounds[person.Id % backgrounds.Length],
        };
    }

    /// <summary>How often each song was played within a week, and how many like it best of all.</summary>
    public (MusicCountInfo[] Played, MusicCountInfo[] Liked) Charts(DateOnly week)
    {
        short[] songs = [.. world.Rows<MusicData>().Where(static it => !it.isHidden).Select(static it => it.code)];
        int[] played = new int[songs.Length], liked = new int[songs.Length];
        foreach (Inhabitant person in All)
        {
            int[] plays = Array.ConvertAll(songs, song => person.Plays(song, week));
            for (int i = 0; i < songs.Length; i++)
                played[i] += plays[i];
            // Among those that they play as much, everybody has a darling of their own.
            liked[Enumerable.Range(0, songs.Length).MaxBy(i => (plays[i], (i + person.Id) % songs.Length))]++;
        }
        return (Count(played), Count(liked));

        MusicCountInfo[] Count(int[] counts) => [.. songs.Zip(counts, static (song, count) => new MusicCountInfo { code = song, count = count })];
    }

    private static Inhabitant[] Invent(GameWorld world)
    {
        SourceRow[][] tongues = [.. SourceTable.Read("nicknames").GroupBy(static row => row.Text("tongue")).Select(static it => it.ToArray())];
        HashSet<string> names = [];
        Inhabitant[] all = [.. Enumerable.Range(1, Size).Select(id => Invent(id, new Random(id), world, tongues, names))];
        // Each kind of special name is that of one of the best, where everybody sees it.
        foreach ((Inhabitant person, SpecialUserData kind) in all.OrderByDescending(static it => it.Skill).Zip(world.Rows<SpecialUserData>()))
            person.User.specialUserCode = kind.code;
        return all;
    }

    private static Inhabitant Invent(int id, Random chance, GameWorld world, SourceRow[][] tongues, HashSet<string> names)
    {
        string name;
        SourceRow[] tongue;
        do
        {
            tongue = Pick(tongues);
            name = Pick(tongue).Text("begin") + Pick(tongue).Text("end");
        }
        while (!names.Add(name));

        // Everybody has a favourite group, whose cards and faces they collect.
        int group = Pick([.. world.Rows<CardData>().Where(static it => it.material == 0)]).group;
        double skill = Math.Sqrt(chance.NextDouble()) * (0.4 + (0.6 * chance.NextDouble()));
        skill = Math.Min(skill, Strong + (PartAbove * (skill - Strong)));
        CardData[] liked = [.. world.Rows<CardData>().Where(it => it.group == group)];
        LeaderCard[] cards =
        [
            .. from _ in Enumerable.Range(0, CardsOfEach)
               let card = new LeaderCard { cardID = Pick(liked).code32, grade = (CardGrade)(int)(skill * 5 * chance.NextDouble()),
                   level = (short)chance.Next(1, 6) }
               orderby card.grade descending, card.level descending
               select card,
        ];
        ProfileData[] faces = [.. world.Rows<ProfileData>().Where(it => it.groupCode == group)];
        User user = new() { objectID = id, nickname = name, profileCode = Pick(faces).code32, leaderCard = cards[0] };
        return new(user, cards, skill, group, tongue[0].Text("tongue"));

        T Pick<T>(T[] from) => from[chance.Next(from.Length)];
    }
}
