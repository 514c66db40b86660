/*
 * Checks which voice line a pack plays at a moment, which buttons it signs, and what happens when
 * it is put on, taken off or refused. The constructor fills the storages with three packs that
 * differ in how they choose lines, and the tests go through ArtistPackDataControl, with the server
 * of the base class answering its calls. The turns of the lines are kept there between calls, so
 * Draw both reads them and moves them on.
 */
using Lumora.Tests.Net;
using Voice = Lumora.VoiceControl.VoiceType;

namespace Lumora.Tests.Themes;

/// <summary>What artists say and where they sign, for those who wear their packs.</summary>
public sealed class ArtistPackTest : ServedTest
{
    /// <summary>
    /// The first two match playType 1 and 2, Always leaves playType unset, and Unknown has no data
    /// in the storage, though a player may still own it.
    /// </summary>
    private const short InTurn = 1, ByChance = 2, Always = 3, Unknown = 9;

    public ArtistPackTest()
    {
        UserControl.Open(new() { objectID = 5 });
        ArtistPackDataControl.IsOnArtistPack = true;
        const string Three = """["sound/a?b=0","sound/b?b=0","sound/c?b=0"]""";
        Storage<short, ArtistPackData>.Open(
        [
            new()
            {
                code = InTurn, playType = 1, voiceUse = true, voiceReady = Three, voiceClear = Three, voiceMissionClear = Three,
                signatureUse = true, uiReadyBtn = "picture/1?b=0", uiMusicSelectBtn = "picture/3?b=0",
            },
            new() { code = ByChance, playType = 2, voiceUse = true, voiceReady = Three, voiceClear = """["sound/a?b=0"]""" },
            new() { code = Always, voiceReady = Three, signatureUse = true, uiReadyBtn = "picture/2?b=0" },
        ], static it => it.code);
        ArtistPackDataControl.Open();
        Storage<int, LocalePopupData>.Open(
            [new() { code32 = PopupCodes.ARTIST_PACK_MISSING, messages = [92061301], buttons = [92061401] }], static it => it.code32);
        LocalePopupControl.Open();
    }

    public override void Dispose()
    {
        // Static and thus shared with the tests that follow, so it is switched off again.
        ArtistPackDataControl.IsOnArtistPack = false;
        base.Dispose();
    }

    /// <summary>
    /// A pack that plays in turn moves on with each call, so the order of draws within a test
    /// matters.
    /// </summary>
    private static int[] Draw(short pack, Voice moment, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => ArtistPackDataControl.Find(pack)!.GetCurrentPlayVoiceResourceCode((int)moment))];

    private static bool Equip(short pack, bool isEquip) =>
        AnswerOf(done => ArtistPackDataControl.EquipArtistPack(pack, isEquip, skipToast: true, it => done(it ? 1 : 0))) == 1;

    [Fact]
    public void The_lines_of_each_moment_take_turns()
    {
        // There are three lines, so the fourth draw is the first line again.
        Assert.Equal([0, 1, 2, 0], Draw(InTurn, Voice.Lobby_Ready, 4));
        // Each moment counts for itself: Result_Clear starts at 0, and Lobby_Ready then goes on
        // with 1.
        Assert.Equal([0, 1], Draw(InTurn, Voice.Result_Clear, 2));
        Assert.Equal([1], Draw(InTurn, Voice.Lobby_Ready, 1));
        // With three equally likely lines, 60 draws would miss one less than once in ten billion
        // runs.
        Assert.Equal([0, 1, 2], Draw(ByChance, Voice.Lobby_Ready, 60).Distinct().Order());
        // This pack has a single line for the moment, so chance has nothing to choose from.
        Assert.Equal([0, 0], Draw(ByChance, Voice.Result_Clear, 2));
        Assert.Equal([0, 0], Draw(Always, Voice.Lobby_Ready, 2));
        ArtistPackDataControl.Open();
        Assert.Equal([0], Draw(InTurn, Voice.Lobby_Ready, 1));
    }

    [Theory]
    [InlineData(MISSION_RESULT_TPYE.ActiveReward, 1)]
    [InlineData(MISSION_RESULT_TPYE.Complete, 0)]
    public void Whoever_looks_at_the_missions_hears_of_a_goal_of_the_week_that_waits(MISSION_RESULT_TPYE goal, int next)
    {
        server.On("Store.getMyArtistPack", new ArtistPackContext[] { new() { artistPackCode = InTurn } });
        AnswerOf(ArtistPackDataControl.GetMyArtistPack);
        Assert.True(Equip(InTurn, true));
        Storage<short, MissionDetailData>.Open([new() { code = 1, type = MissionType.WEEKLY_MISSION_CLEAR }], static it => it.code);
        Storage<short, MissionData>.Open([new() { code = 1, conditionCode = 1 }], static it => it.code);
        MissionDetailControl.Open();
        MissionDataControl.Open();
        MissionControl.Take([new() { code = 1, category = MISSION_CATEGORY_TYPE.Weekly, status = goal }]);
        ViewControl.Ask("Custom/Popup_Mission", new MissionPopup.Params());
        Step(5);
        Assert.Equal([next], Draw(InTurn, Voice.WeeklyMissionClear, 1));
    }

    [Fact]
    public void Buttons_are_signed_as_long_as_the_pack_is_worn()
    {
        int told = 0;
        BroadcastTunnel<string, object[]>.Add("com.vexmoor.autograph.result.refresh", _ => told++);
        short[] owned = [InTurn, ByChance, Unknown];
        server.On("Store.getMyArtistPack", owned.Select(static it => new ArtistPackContext { artistPackCode = it }));
        Assert.Equal(1000, AnswerOf(ArtistPackDataControl.GetMyArtistPack));
        Assert.Null(ArtistPackDataControl.SignatureOn(0));
        Assert.True(Equip(InTurn, true));
        // The pack has pictures for two buttons, and index 1 is one without.
        Assert.Equal([true, false, true], Enumerable.Range(0, 3).Select(static it => ArtistPackDataControl.SignatureOn(it) is not null));
        // Another pack without a signature takes the first one's away, too.
        Assert.True(Equip(ByChance, true));
        Assert.Null(ArtistPackDataControl.SignatureOn(0));
        Assert.True(Equip(ByChance, false));
        // Three changes, on, over to another and off, were each told once. With no pack worn the
        // code is -1 and no voice is used.
        Assert.Equal(((short)-1, 3, false), (UserControl.ArtistPackCode, told, VoiceControl.IsVoiceUse(Voice.Lobby_Ready)));

        server.Fail("Store.equipArtistPack", ResponseCode.ARTIST_PACK_NOT_EXIST);
        bool? answer = null;
        IOperation call = ArtistPackDataControl.EquipArtistPack(InTurn, true, skipToast: false, it => answer = it);
        // With skipToast false, the refusal has to show a notice.
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        Assert.Contains("今は使えません", Popup.Focused!.GetParam()!.message);
        // Whoever waits for the call no longer covers its notice.
        Assert.True(call.IsDone);
        Popup.Focused.OnOk();
        StepUntil(() => answer is not null);
        // A refused pack leaves the player as before, with none worn.
        Assert.Equal((false, (short)-1), (answer!.Value, UserControl.ArtistPackCode));
    }
}
