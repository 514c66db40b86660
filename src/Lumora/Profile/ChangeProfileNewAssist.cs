using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Lets the player take a profile picture of one group; a new player takes a background of the lobby with it.</summary>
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

        private readonly List<LobbyBgDataControl.Data> backgrounds = TutorialControl.IsCompleted ? [] : LobbyBgDataControl.DefaultBGData;

        /// <summary>Empty for pictures of no group.</summary>
        private string GroupName => GroupControl.Find(groupCode)?.ProfileGroupName ?? "";

        private ProfileControl.Data? profile;
        private LobbyBgDataControl.Data? background;

        public IEnumerator Steps(Flow<(bool, int)> flow)
        {
            yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture([.. profiles.Select(static it => it.ProfileImagePath),
                .. backgrounds.Select(static it => it.BgImageSmall)], done)));
            int tapped = -1;
            PopupAnswer list = ViewControl.Ask("Custom/Popup_Info_ChangeProfileNew", new ChangeProfileNewPopup.Params
            {
                icon = GroupName,
                useBtnX = isCancelable,
                profiles = profiles,
                backgrounds = backgrounds,
                selectedIndex = profiles.FindIndex(it => it.Code == before),
                profileClickedCallback = (popup, index) => popup.StartTask(Take(popup, tapped = index)),
                bgClickedCallback = (popup, index) => popup.StartTask(Confirm(popup, profiles[tapped], backgrounds[index])),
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
            if (code == GameControl.Succeeded && background is not null)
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
            {
                if (backgrounds.Count > 0)
                    list.SetState(ChangeProfileNewPopup.TYPE.BGSelect);
                else
                    yield return list.StartTask(Confirm(list, picture, null));
            }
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

        private IEnumerator Confirm(ChangeProfileNewPopup list, ProfileControl.Data picture, LobbyBgDataControl.Data? with)
        {
            PopupAnswer sure = ViewControl.Ask(with is null ? "Custom/Popup_Profile_Equipment" : "Custom/Popup_Profile_Equipment_Bg", new ProfilePopup.Params
            {
                useBtnX = isCancelable,
                profilePath = picture.ProfileImagePath,
                artistName = picture.Name,
                groupName = GroupName,
                bgPath = with?.BgImageSmall,
                bgName = with?.BgName ?? "",
            });
            yield return list.StepAside(sure);
            if (!sure.IsOk)
                yield break;
            (profile, background) = (picture, with);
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
