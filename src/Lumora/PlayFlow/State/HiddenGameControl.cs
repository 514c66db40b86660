using System.Globalization;

namespace Lumora;

/// <summary>The bonus plays that may follow a song: each with a chance, a time, and conditions on the song before.</summary>
public abstract partial class HiddenGameControl : Catalogue<short, HiddenGameData, HiddenGameControl.Data>
{
    /// <summary>One bonus play.</summary>
    public sealed class Data(HiddenGameData model) : IEntry<HiddenGameData, Data>
    {
        public static Data Of(HiddenGameData row) => new(row);

        public short Code => model.code;

        public short MusicCode => model.musicCode;

        /// <summary>Null leaves the player's choice.</summary>
        public Difficult? ForceDifficult => model.forceDifficult;

        /// <summary>The chance, from 0 to 1.</summary>
        public float Rate => model.rate;

        public Term ValidDate { get; } = model.ToTerm(5, -5);

        /// <summary>What stands on the screen while it loads.</summary>
        public WWWFile.DownloadPath LoadingImagePath { get; } =
            AssetPathControl.ToImagePath(model.loadingImage, AssetPathControl.PATH_FOLDER_IMAGE_HIDDEN, model.code.ToString(CultureInfo.InvariantCulture));

        public List<Condition> Conditions { get; } = ParseConditions(model.conditionScript);
    }

    /// <summary>Also names what the plays need, so that it is there before.</summary>
    public static new void Open()
    {
        Catalogue<short, HiddenGameData, Data>.Open();
        foreach (Data game in Map.Values)
            AssetControl.AddDownloadPath(game.LoadingImagePath);
        foreach (Data game in Map.Values.DistinctBy(static it => it.MusicCode))
        {
            if (MusicControl.GetData(game.MusicCode) is not { } music)
                continue;
            AssetControl.AddDownloadPath(music.ImagePath);
            AssetControl.AddDownloadPath(music.SoundDownloadPath);
            foreach (Difficult difficult in game.ForceDifficult is { } forced ? [forced] : Enum.GetValues<Difficult>())
                AssetControl.AddDownloadPath(music.SeqDownloadPath(difficult));
        }
    }

    /// <summary>Draws the bonus play that follows the song whose result is shown; null for none. Earlier rows go first.</summary>
    public static Data? GetHiddenGame() => SceneControl.SceneId == SceneControl.SCENE_TYPE.Result ? Map.Values.FirstOrDefault(IsDrawn) : null;

    private static bool IsDrawn(Data game) =>
        game != GameControl.SelectedHiddenGame
        && MusicControl.GetData(game.MusicCode) is not null
        && game.Rate > 0 && game.Rate >= Engine.Random.NextSingle()
        && game.ValidDate.Contains(TimeControl.RealTime)
        && game.Conditions.TrueForAll(static it => it.Test());
}
