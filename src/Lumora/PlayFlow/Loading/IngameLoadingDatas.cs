namespace Lumora;

/// <summary>Everything that was prepared for one play. The play takes it over.</summary>
public sealed class IngameLoadingDatas
{
    public MiniAudioCS? LoadedAudio;
    public List<IngameView.IngameCard?> LoadedCardList = new(64);
    public FastValueArray<int> LoadedCardRandomList = new(64);

    /// <summary>The members' names.</summary>
    public List<string> LoadedCardNames = new(64);

    /// <summary>The pictures of the cards, one a member.</summary>
    public List<UIAtlas.Sprite?> LoadedCardAtlasSprites = new(64);

    /// <summary>
    /// What the kinds of their sets add to the frames of the cards, and what artists have written on those of live themes, one a member; null for none.
    /// </summary>
    public List<WWWFile.Result?> LoadedGrades = [], LoadedSignatures = [];

    /// <summary>The picture behind the song, of a card that the player has chosen; null for the usual stage.</summary>
    public WWWFile.Result? LoadedBackground;
    public IngameLoadingAsyncResources? LoadedIngameResources;
    public FastArray<MiniAudioCS> LoadedIngameSfxs = new((int)IngameView.INGAME_SFX.MaxNum);
    public SeqContext? LoadedContext;
    public SeqSequencer? LoadedSequencer;

    /// <summary>One note for each event of the chart, at the place of its event id.</summary>
    public FastArray<Note> LoadedNotes = new(0);

    public CachedList<Note> LoadedBottomNotes = new();
    public CachedList<LongNoteInfo> LoadedLongNotes = new();
    public int LoadedPlayNoteCount;
    public SEQInfo LoadedSequenceInfo;
    public SEQTempo LoadedTempo;
    public float LoadedSpeed = 1f;
    public ScoreData? LoadedScore;
    public IngameView.FeverTableData? LoadedFeverTable;

    /// <summary>The guide of a calibration, or of the first play.</summary>
    public IngameAutoSync? LoadedIngameAutoSync;
    public IngameTutorial? LoadedIngameTutorial;

    /// <summary>The player's factor for the size of notes.</summary>
    public float NoteScale = 1f;

    /// <summary>The score to reach; 0 for none.</summary>
    public int LoadedMissionValue;

    /// <summary>Level of the deck's theme, -1 for none.</summary>
    public int LoadedRaveBonus = -1;

    /// <summary>Another window is in front already; the play learns only of what happens after it has opened.</summary>
    public bool IsAway;

    internal IEnumerable<WWWFile.Result?> Pictures => [.. LoadedGrades, .. LoadedSignatures, LoadedBackground];

    public static bool IsSucceed(IngameLoadingDatas? datas) => datas?.LoadedFeverTable is not null;

    /// <summary>The song may soon begin anew: what takes long to load outlasts its play.</summary>
    public bool IsKept;

    /// <summary>Closes and forgets all of it that is not kept; what is gone already is passed over.</summary>
    public void Clear()
    {
        LoadedSequencer?.Close();
        LoadedSequencer = null;
        LoadedContext?.Close();
        LoadedContext = null;
        LoadedNotes = new(0);
        LoadedPlayNoteCount = 0;
        LoadedScore = null;
        LoadedFeverTable = null;
        LoadedIngameAutoSync?.Object.Destroy();
        LoadedIngameAutoSync = null;
        LoadedIngameTutorial?.Object.Destroy();
        LoadedIngameTutorial = null;
        IsAway = false;
        if (IsKept)
            return;
        LoadedAudio?.Close();
        LoadedAudio = null;
        LoadedCardList.Clear();
        LoadedCardRandomList.Clear();
        LoadedCardNames.Clear();
        LoadedCardAtlasSprites.Clear();
        foreach (WWWFile.Result? picture in Pictures)
            picture?.Close();
        LoadedGrades.Clear();
        LoadedSignatures.Clear();
        LoadedBackground = null;
        LoadedIngameResources?.Object.Destroy();
        LoadedIngameResources = null;
        foreach (MiniAudioCS sound in LoadedIngameSfxs)
            sound.Close();
        LoadedIngameSfxs.Clear();
        (LoadedMissionValue, LoadedRaveBonus) = (0, -1);
    }

    /// <summary>The same for what was kept.</summary>
    public void ClearAll()
    {
        IsKept = false;
        Clear();
    }
}
