using Lumora.Art;

namespace Lumora;

/// <summary>Tells the player that nobody was better in a song: neither they themselves nor, perhaps, the world.</summary>
public sealed class NewRecordPopup : Popup<NewRecordPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string nickname = "";
        public MusicControl.Data? music;

        /// <summary>As it is shown.</summary>
        public string score = "";
        public bool isWorldRecord;

        /// <summary>It is enough for the goal of the month, too.</summary>
        public bool hasReachedMonth;
    }

    public AnimationPlayer anim = null!;
    public Image profile = null!;
    public Text nickname = null!;

    /// <summary>The class in the weekly league; guests are in none.</summary>
    public SceneObject league = null!;
    public LeagueClassView leagueClass = null!;
    public Text className = null!;
    public Image album = null!;
    public Text musicName = null!;
    public Text score = null!;

    public SceneObject monthGoal = null!;

    /// <summary>Only round a world record.</summary>
    public SceneObject iconLight = null!;

    protected override void OnRefresh()
    {
        base.OnRefresh();
        DeliveredPicture.On(profile).Show(Given.profilePath);
        nickname.Value = Given.nickname;
        league.SetActive(LeagueControl.IsOpened);
        leagueClass.Index = (int)LeagueControl.LeagueClass;
        className.Value = LeagueControl.ClassName;
        if (Given.music is { } music)
            (album.Sprite, musicName.Value) = (CoverPicture.Get(music.Code, 0.1f), music.MusicName);
        score.Value = Given.score;
        iconLight.SetActive(Given.isWorldRecord);
        monthGoal.SetActive(Given.hasReachedMonth);
        LockWhile(anim);
    }
}
