using System.Globalization;
using Voice = Lumora.VoiceControl.VoiceType;

namespace Lumora;

public abstract partial class ArtistPackDataControl
{
    /// <summary>A moment in which an artist speaks: what its files end with, and where the table has them.</summary>
    private readonly record struct Moment(Voice Voice, string Suffix, Func<ArtistPackData, string> Lines);

    private static readonly Moment[] Moments =
    [
        new(Voice.Lobby_Ready, "_r", static it => it.voiceReady),
        new(Voice.SelectMusic_Start, "_s", static it => it.voiceStart),
        new(Voice.InGame_Ready, "_i", static it => it.voiceIngame),
        new(Voice.InGame_Rave_Miss, "_m", static it => it.voiceMiss),
        new(Voice.InGame_Rave_Entry, "_u", static it => it.voiceUltrarave),
        new(Voice.Result_Clear, "_c", static it => it.voiceClear),
        new(Voice.Game_Over, "_o", static it => it.voiceGameover),
        new(Voice.Game_Exit, "_e", static it => it.voiceExit),
        new(Voice.Card_Upgrade, "_g", static it => it.voiceUpgrade),
        new(Voice.Store_Open, "_h", static it => it.voiceShop),
        new(Voice.Challenge_Success, "_l", static it => it.voiceChallClear),
        new(Voice.Challenge_Fail, "_lf", static it => it.voiceChallFailed),
        new(Voice.Challenge_Game_Over, "_lo", static it => it.voiceChallGameover),
        new(Voice.Game_Retry, "_t", static it => it.voiceRetry),
        new(Voice.Challenge_Retry, "_lt", static it => it.voiceChallRetry),
        new(Voice.Attendance, "_a", static it => it.voiceAttendance),
        new(Voice.Card_PowerUp, "_p", static it => it.voicePowerUp),
        new(Voice.TierUp, "_ti", static it => it.voiceTierUp),
        new(Voice.WeeklyMissionClear, "_mc", static it => it.voiceMissionClear),
        new(Voice.InSelectMusicScene, "_ms", static it => it.voiceMusicSelect),
    ];

    public sealed class Data : IEntry<ArtistPackData, Data>
    {
        /// <summary>How the lines of a moment follow each other; otherwise it is always the first.</summary>
        private const short InTurn = 1, ByChance = 2;

        private readonly ArtistPackData model;
        private readonly Dictionary<int, List<WWWFile.DownloadPath>> lines;

        /// <summary>Which line comes next, by moments.</summary>
        private readonly Dictionary<int, int> turns = [];

        private Data(ArtistPackData model)
        {
            this.model = model;
            lines = Moments.ToDictionary(static it => (int)it.Voice, it => ToPaths(it.Lines(model), AssetPathControl.PATH_FOLDER_SOUND_VOICE, it.Suffix));
            VoiceResourcePrePathList = ToPaths(model.voicePreview, AssetPathControl.PATH_FOLDER_SOUND_PREVOICE, "_");
            ArtistSignaturePathList = [ToSignature(model.uiReadyBtn, "_rb"), ToSignature(model.uiStartBtn, "_sb"), ToSignature(model.uiMusicSelectBtn, "_mb")];
        }

        public static Data Of(ArtistPackData row)
        {
            Data pack = new(row);
            pack.VoiceResourcePrePathList.ForEach(AssetControl.AddDownloadPath);
            return pack;
        }

        public short Code => model.code;

        public bool VoiceUse => model.voiceUse;

        public bool SignatureUse => model.signatureUse;

        /// <summary>The player has it.</summary>
        public bool Purchased { get; set; }

        /// <summary>What can be heard before it is bought.</summary>
        public List<WWWFile.DownloadPath> VoiceResourcePrePathList { get; }

        /// <summary>The first of them, ready to be played; null for a pack without a voice.</summary>
        public string? Preview => WWWFile.DownloadPath.GetFileInstalledUri(VoiceResourcePrePathList.FirstOrDefault(), isRootSlash: true);

        /// <summary>A place for each of the three signed buttons; null for one without a signature.</summary>
        public List<WWWFile.DownloadPath?> ArtistSignaturePathList { get; }

        /// <summary>Signatures and voices, as far as the pack has them.</summary>
        public List<WWWFile.DownloadPath> Files =>
            [.. SignatureUse ? ArtistSignaturePathList.OfType<WWWFile.DownloadPath>() : [], .. VoiceUse ? lines.Values.SelectMany(static it => it) : []];

        public bool IsInstalledAll => Files.TrueForAll(static file => WWWFile.DownloadPathExists(file));

        /// <summary>The voice files of one moment.</summary>
        public List<WWWFile.DownloadPath> GetVoiceList(int voiceType) => lines.GetValueOrDefault(voiceType) ?? [];

        /// <summary>Index of the file whose turn it is; the next call may give another.</summary>
        public int GetCurrentPlayVoiceResourceCode(int voiceType)
        {
            int count = GetVoiceList(voiceType).Count;
            if (count < 2 || model.playType is not (InTurn or ByChance))
                return 0;
            if (model.playType == ByChance)
                return Engine.Random.Next(count);
            int now = turns.GetValueOrDefault(voiceType);
            turns[voiceType] = (now + 1) % count;
            return now;
        }

        private List<WWWFile.DownloadPath> ToPaths(string addresses, string folder, string suffix) => addresses == "" ? []
            : [.. Json.Read<string[]>(addresses)!.Select((it, i) => AssetPathControl.ToSoundPath(it, folder, Name, $"{suffix}{i}"))];

        private WWWFile.DownloadPath? ToSignature(string picture, string suffix) =>
            picture == "" ? null : AssetPathControl.ToImagePath(picture, AssetPathControl.PATH_FOLDER_IMAGE_SIGNATURE, Name, suffix);

        private string Name => Code.ToString(CultureInfo.InvariantCulture);
    }
}
