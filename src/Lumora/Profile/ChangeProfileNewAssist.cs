using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Lets the player take a profile picture of one group; the lobby of a new player follows it.</summary>
public static class ChangeProfileNewAssist
{
    /// <param name="exit">The player has done with choosing, and does not want to see the groups again.</param>
    /// <param name="groupCode">Whose picture is the new one; -1 without one.</param>
    public delegate void CompleteCallback(bool exit, int groupCode);

    private const int Event = 40103045;

    /// <summary>The ready popup for pictures that come with the cards of a year.</summary>
    private const int OfCardPack = 21;

    /// <param name="groupCode">Whose pictures are shown.</param>
    /// <param name="isCancelable">Off, nothing can be bought, and nobody leaves for good without a picture.</param>
    /// <param name="callback">Told once, at the end.</param>
    public static Flow<(bool Exit, int GroupCode)> Open(int groupCode, bool isCancelable, CompleteCallback? callback = null)
        => Flow.Run<(bool Exit, int GroupCode)>(new Choice(groupCode, isCancelable).Steps, it => callback?.Invoke(it.Exit, it.GroupCode), (false, -1));

    private sealed class Choice(int groupCode, bool isCancelable)
    {
        private readonly int before = UserControl.ProfileCode;
        private readonly List<ProfileControl.Data> profiles =
            [.. ProfileControl.Map.Values.Where(it => it.GroupCode == groupCode && (UserControl.IsOwnProfile(it.Code) || it.WithinPeriod)).Order()];

        private string GroupName => GroupControl.Find(groupCode)?.ProfileGroupName ?? ChangeGroupPopup.GenericName;

        /// <summary>The lobby of a new player begins as that of the group.</summary>
        private LobbyBgDataControl.Data? OwnBackground
            => TutorialControl.IsCompleted ? null : LobbyBgDataControl.DefaultBGData.Find(it => it.GroupID == groupCode);

        private ProfileControl.Data? profile;

        public IEnumerator Steps(Flow<(bool, int)> flow)
        {
            yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture([.. profiles.Select(static it => it.ProfileImagePath)], done)));
            PopupAnswer list = ViewControl.Ask("Custom/Popup_Info_ChangeProfileNew", new ChangeProfileNewPopup.Params
            {
                icon = GroupName,
                useBtnX = isCancelable,
                profiles = profiles,
                selectedIndex = profiles.FindIndex(it => it.Code == before),
                profileClickedCallback = (popup, index) => popup.StartTask(Take(popup, index)),
            });
            yield return list;
            if (profile is null || profile.Code == before)
            {
                flow.End((list.IsX, -1));
                yield break;
            }

            Flow<int> change = Flow.Of<int>(done => UserControl.ChangeProfileImage(profile, done));
            yield return LoadingIndicator.While(change);
            int code = change.Answer;
            if (code == GameControl.Succeeded && OwnBackground is { } background)
                yield return LoadingIndicator.While(MyLobbyControl.changeMyLobbyBg(answer => code = answer, background.Code));
            if (code == GameControl.Succeeded)
                flow.End((list.IsX, profile.GroupCode));
            else
                SystemControl.Reset();
        }

        private IEnumerator Take(ChangeProfileNewPopup list, int index)
        {
            ProfileControl.Data picture = profiles[index];
            if (!picture.IsLocked)
                yield return list.StartTask(Confirm(list, picture));
            else if (!isCancelable)
                yield return list.StepAside(done => ViewControl.OpenCannotBuyProfilePopup(done));
            else if (picture.EventType > 0)
                yield return list.StepAside(ViewControl.Ask("Custom/Popup_Profile_Purchase_None", TellOrigin(picture)));
            else if (picture.WithinPeriod)
            {
                Flow<(bool Success, bool Exit)> purchase = ProfilePurchaseAssist.Open(picture.Code);
                yield return list.StepAside(purchase);
                if (purchase.Answer.Success)
                {
                    profile = picture;
                    list.Unlock(index);
                }
                if (purchase.Answer.Exit)
                    list.OnX();
            }
        }

        /// <summary>Whoever takes the first one has nothing to lose by it, and is not asked.</summary>
        private IEnumerator Confirm(ChangeProfileNewPopup list, ProfileControl.Data picture)
        {
            if (isCancelable)
            {
                PopupAnswer sure = ViewControl.Ask("Custom/Popup_Profile_Equipment", new ProfilePopup.Params
                {
                    profilePath = picture.ProfileImagePath,
                    artistName = picture.Name,
                    groupName = GroupName,
                });
                yield return list.StepAside(sure);
                if (!sure.IsOk)
                    yield break;
            }
            profile = picture;
            list.OnX();
        }

        /// <summary>Where a picture comes from that nobody sells.</summary>
        private static ProfilePopup.Params TellOrigin(ProfileControl.Data picture)
        {
            _ = int.TryParse(picture.EventCode, CultureInfo.InvariantCulture, out int own);
            string? pack = CardPackYearControl.Find(picture.EventType)?.Name;
            if (own < 1 && pack is null)
                DebugX.LogError($"The cards of a year are missing that profile picture {picture.Code} comes with");
            LocalePopupControl.Data texts = LocalePopupControl.Find(own < 1 ? OfCardPack : own)!;
            return new()
            {
                icon = texts.Icon,
                title = texts.Title,
                message = string.Format(CultureInfo.CurrentCulture, texts.GetMessage(0), pack ?? LocaleControl.GetString(Event)),
                btnOkText = texts.GetButton(0),
                profilePath = picture.ProfileImagePath,
                artistName = picture.Name,
            };
        }
    }
}
