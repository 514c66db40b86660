/*
 * Sends the trimmed input to the user search, lists the players that come back and opens the
 * chosen one. OnBuild and Search both fill the list through RefreshScroller, which also decides
 * whether the text for an empty result stands. Visit waits for the opened view's answer and stores
 * it in IsChangeScene before closing.
 */
using System.Collections;

namespace Lumora;

/// <summary>Finds players by their names.</summary>
public sealed class InfoUserSearchPopup : InputPopup
{
    private const int Failed = 110803001;

    public RecyclingList list = null!;

    /// <summary>Stands where nobody was found.</summary>
    public Text searchViewDefaultText = null!;

    /// <summary>A found player has led to another scene.</summary>
    public bool IsChangeScene { get; private set; }

    public void RefreshScroller(IReadOnlyList<SearchUserInfo> users)
    {
        searchViewDefaultText.Object.SetActive(users.Count == 0);
        list.Show(users, toStart: true);
    }

    public void OnSelect(SearchUserInfo user)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Visit(user));
    }

    public IEnumerator Search()
    {
        // Stays null unless a list is handed over, which keeps failure apart from an empty result:
        // null raises only the toast and leaves the earlier rows, an empty list clears them.
        List<SearchUserInfo>? found = null;
        yield return LoadingIndicator.While(UserControl.SearchUser(InputString.Trim(), (_, users) => found = users));
        if (found is null)
            Toast.Show(Failed);
        else
            RefreshScroller(found);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        IsChangeScene = false;
        RefreshScroller([]);
        // Has to follow RefreshScroller, which has just switched this text on for the empty list
        // although nothing has been searched yet.
        searchViewDefaultText.Object.SetActive(false);
    }

    private IEnumerator Visit(SearchUserInfo user)
    {
        Flow<bool> visit = LeagueUserInfoAssist.Open(user.objectID, LeagueUserInfoAssist.TYPE.Weekly);
        yield return StepAside(visit);
        IsChangeScene = visit.Answer;
        if (IsChangeScene)
            Close();
    }
}
