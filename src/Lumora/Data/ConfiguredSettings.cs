/*
 * Copies the game configuration into static fields and properties of many classes and takes it out
 * again. Open walks the table of settings, then fills what a row of one key and one place cannot
 * express: note counts, theme abilities, grade bonuses and the special theme list. Reset undoes
 * both halves. It belongs between two configurations if values of the first are not to serve as
 * fallbacks for the second.
 */
namespace Lumora;

/// <summary>
/// The settings that the game configuration may change, with their keys. One that the configuration leaves out keeps the
/// value that it has.
/// </summary>
internal static class ConfiguredSettings
{
    /// <summary>
    /// The lambdas are kept as expression trees; a place is read or written only when Copy or Reset
    /// is called. A new row needs a writable field or property of type bool, short, int, long,
    /// float, double or string that is not null, or Copy throws. A const cannot be used: the
    /// compiler puts its value into the tree, the cast to a member access fails, and with it the
    /// initialisation of the whole class. The rows are made once, so each keeps its first value
    /// from Open to Reset.
    /// </summary>
    private static readonly ConfiguredSetting[] All =
    [
        new(GameConfig.TIMER_RESTART, () => SystemControl.RestartDelay),
        new(GameConfig.BASE_SOUND_FILE_COUNT, () => SystemControl.BaseSoundFile),
        new(GameConfig.SAVE_SOUND_FILE_COUNT, () => SystemControl.SaveSoundFile),
        new(GameConfig.SAVE_NEWS_FILE_PERIOD, () => SystemControl.SaveNewsFile),
        new(GameConfig.TOAST_SHOW_TIME, () => Toast.ShowTime),
        new(GameConfig.TOAST_TOUCHABLE, () => Toast.Touchable),
        new(GameConfig.TIMER_TIME_SYNC, () => NetworkControl.TimeSyncCheckRange),
        new(GameConfig.NICKNAME_MINIMUM_LENGTH, () => LoginControl.NicknameMinLength),
        new(GameConfig.NICKNAME_MAXIMUM_LENGTH, () => LoginControl.NicknameMaxLength),
        new(GameConfig.MIN_PASSWORD_COUNT, () => LoginControl.PasswordMinLength),
        new(GameConfig.MAX_PASSWORD_COUNT, () => LoginControl.PasswordMaxLength),
        new(GameConfig.VEXA_ACCOUNT_ID_MINIMUM_LENGTH, () => LoginControl.VexaAccountID_MinLength),
        new(GameConfig.VEXA_ACCOUNT_ID_MAXIMUM_LENGTH, () => LoginControl.VexaAccountID_MaxLength),
        new(GameConfig.SEQUENTIAL_LOGIN_POPUP_SKIP_TIME, () => LoginControl.sequentialLoginPopupSkipTime),
        new(GameConfig.SEQUENTIAL_LOGIN_MAX_WAIT_TIME, () => LoginControl.sequentialLoginMaxWaitTime),
        new(GameConfig.HELP_ENABLE, () => HelpControl.IsEnableHelp),
        new(GameConfig.HEADPHONE_RECHARGE_PERIOD, () => UserControl.HeadphoneChargeTermMs),
        new(GameConfig.INIT_MAX_CARD_INVENTORY, () => UserControl.InitMaxCardInvenCount),
        new(GameConfig.MAX_EXPAND_CARD_INVENTORY, () => UserControl.MaxCardInvenExpandCount),
        new(GameConfig.MAX_RECHARGABBLE_HEADPHONE, () => UserControl.MaxRechagableHeadphone),
        new(GameConfig.NICKNAME_CHANGE_DIAMOND_COST, () => UserControl.NicknameChangeDiamondCost),
        new(GameConfig.MAX_MIC_COUNT, () => UserControl.MaxMicCount),
        new(GameConfig.LEAGUE_WEEKLY_MAX_MEMBER_COUNT, () => LeagueControl.MaxCount),
        new(GameConfig.LEAGUE_WEEKLY_FORCED_PROMOTE, () => LeagueControl.ForcedPromote),
        new(GameConfig.MAX_CARD_LEVEL, () => InventoryControl.MaxCardLevel),
        new(GameConfig.MAX_R_CARD_LEVEL, () => InventoryControl.MaxRCardLevel),
        new(GameConfig.MAX_THEME_LEVEL, () => InventoryControl.MaxThemeLevel),
        new(GameConfig.MAX_CARD_SCORE_VALUE, () => InventoryControl.MaxCardScore),
        new(GameConfig.MAX_CARD_ENERGY_VALUE, () => InventoryControl.MaxCardEnergy),
        new(GameConfig.MIN_R_CARD_SCORE_VALUE, () => InventoryControl.MinRCardScore),
        new(GameConfig.MAX_R_CARD_SCORE_VALUE, () => InventoryControl.MaxRCardScore),
        new(GameConfig.MAX_R_CARD_TIER_RANGE, () => InventoryControl.MaxRCardTierRange),
        new(GameConfig.MAX_MATERIAL_CARD, () => InventoryControl.MaxMaterial),
        new(GameConfig.INTENSIFY_PERCENT_1, () => InventoryControl.Intensify_Percent_1),
        new(GameConfig.INTENSIFY_PERCENT_2, () => InventoryControl.Intensify_Percent_2),
        new(GameConfig.INTENSIFY_PERCENT_3, () => InventoryControl.Intensify_Percent_3),
        new(GameConfig.INTENSIFY_PERCENT_4, () => InventoryControl.Intensify_Percent_4),
        new(GameConfig.MUSIC_RANKING_DISPLAY, () => MusicRankingControl.DisplayCount),
        new(GameConfig.MUSIC_RANKING_REFRESH_SUMMARY_SECONDS, () => MusicRankingControl.RefreshSummarySeconds),
        new(GameConfig.MUSIC_RANKING_REFRESH_VIEW_SECONDS, () => MusicRankingControl.RefreshViewSeconds),
        new(GameConfig.NEWS_REFRESH_TIME, () => NewsControl.RefreshTime),
        new(GameConfig.LOBBY_EVENT_BANNER_ICON, () => NewsControl.LobbyEventIcon),
        new(GameConfig.ENABLE_MISSION_NAVIGATOR, () => EventManagementControl.IsMissionNavigator),
        new(GameConfig.JUDGEMENT_SCORE_MISS, () => IngameView.JudgementScoreMiss),
        new(GameConfig.JUDGEMENT_SCORE_GOOD, () => IngameView.JudgementScoreGood),
        new(GameConfig.JUDGEMENT_SCORE_PERFECT, () => IngameView.JudgementScorePerfect),
        new(GameConfig.JUDGEMENT_SCORE_SPERFECT, () => IngameView.JudgementScoreSuperPerfect),
        new(GameConfig.CARD_BALANCE_VALUE, () => ScoreData.CardBalanceValue),
        new(GameConfig.NOTE_BALANCE_VALUE, () => ScoreData.NoteBalanceValue),
        new(GameConfig.DIFFICULT_BONUS_EASY, () => ScoreData.DifficultyBonusEasy),
        new(GameConfig.DIFFICULT_BONUS_NORMAL, () => ScoreData.DifficultyBonusNormal),
        new(GameConfig.DIFFICULT_BONUS_HARD, () => ScoreData.DifficultyBonusHard),
        new(GameConfig.FEVER_LEVEL_SCORE_1, () => IngameView.FeverLevel_1_Score),
        new(GameConfig.FEVER_LEVEL_SCORE_2, () => IngameView.FeverLevel_2_Score),
        new(GameConfig.FEVER_LEVEL_SCORE_3, () => IngameView.FeverLevel_3_Score),
        new(GameConfig.FEVER_LEVEL_SCORE_4, () => IngameView.FeverLevel_4_Score),
        new(GameConfig.FEVER_LEVEL_ENTER_COUNT, () => IngameView.FeverLevelEnterCount),
        new(GameConfig.FEVER_LEVEL_ENTER_1, () => IngameView.FeverLevel_1_Enter),
        new(GameConfig.FEVER_LEVEL_ENTER_2, () => IngameView.FeverLevel_2_Enter),
        new(GameConfig.FEVER_LEVEL_ENTER_3, () => IngameView.FeverLevel_3_Enter),
        new(GameConfig.FEVER_LEVEL_ENTER_4, () => IngameView.FeverLevel_4_Enter),
        new(GameConfig.FEVER_LEVEL_ENTER_5, () => IngameView.FeverLevel_5_Enter),
        new(GameConfig.LIFE_GAUGE, () => IngameView.LifeGaugeMax),
        new(GameConfig.LIFE_EASY_PENALTY, () => IngameView.LifeGaugeEasyPenalty),
        new(GameConfig.LIFE_EASY_RECOVER, () => IngameView.LifeGaugeEasyRecover),
        new(GameConfig.LIFE_EASY_CARD_PENALTY, () => IngameView.LifeGaugeEasyCardPenalty),
        new(GameConfig.LIFE_EASY_CARD_RECOVER, () => IngameView.LifeGaugeEasyCardRecover),
        new(GameConfig.LIFE_NORMAL_PENALTY, () => IngameView.LifeGaugeNormalPenalty),
        new(GameConfig.LIFE_NORMAL_RECOVER, () => IngameView.LifeGaugeNormalRecover),
        new(GameConfig.LIFE_NORMAL_CARD_PENALTY, () => IngameView.LifeGaugeNormalCardPenalty),
        new(GameConfig.LIFE_NORMAL_CARD_RECOVER, () => IngameView.LifeGaugeNormalCardRecover),
        new(GameConfig.LIFE_HARD_PENALTY, () => IngameView.LifeGaugeHardPenalty),
        new(GameConfig.LIFE_HARD_RECOVER, () => IngameView.LifeGaugeHardRecover),
        new(GameConfig.LIFE_HARD_CARD_PENALTY, () => IngameView.LifeGaugeHardCardPenalty),
        new(GameConfig.LIFE_HARD_CARD_RECOVER, () => IngameView.LifeGaugeHardCardRecover),
        new(GameConfig.LIFE_JUDGEMENT_GOOD, () => IngameView.JudgementLifeGood),
        new(GameConfig.LIFE_JUDGEMENT_PERFECT, () => IngameView.JudgementLifePerfect),
        new(GameConfig.LIFE_JUDGEMENT_SPERFECT, () => IngameView.JudgementLifeSuperPerfect),
        new(GameConfig.MAX_DELAY_MILLISECONDS, () => IngameView.DelayMillisecondsMax),
        new(GameConfig.RP_BONUS, () => GameControl.RPBonus),
        new(GameConfig.RP_BONUS_REVISION, () => GameControl.RPBonusRevision),
        new(GameConfig.RP_BONUS_EASY, () => GameControl.RPBonusEasy),
        new(GameConfig.RP_BONUS_NORMAL, () => GameControl.RPBonusNormal),
        new(GameConfig.RP_BONUS_HARD, () => GameControl.RPBonusHard),
        new(GameConfig.RELEASE_BONUS_DAYS, () => GameControl.ReleaseBonusDays),
        new(GameConfig.BIRTHDAY_BONUS_DAYS, () => GameControl.BirthdayBonusDays),
        new(GameConfig.RELEASE_BONUS_VALUE, () => GameControl.ReleaseBonusValue),
        new(GameConfig.BIRTHDAY_BONUS_VALUE, () => GameControl.BirthdayBonusValue),
        new(GameConfig.VEXA_ACCOUNT_JOIN_EVENT_POPUP, () => VexaAccountControl._isVexaAccountJoinEventPopup),
        new(GameConfig.MESSAGE_REFRESH_TIME, () => MessageControl.RefreshTime),
        new(GameConfig.ICON_GIFT_BOX_CODE, () => AttendanceControl.GiftBoxCode),
        new(GameConfig.ICON_EVENT_GIFT_BOX_CODE, () => EventAttendanceControl.GiftBoxCode),
        new(GameConfig.ENABLE_PLAYTIME_ATTENDANCE, () => PlaytimeAttendanceControl.IsEnablePlaytimeIcon),
        new(GameConfig.LOADING_TIP_COUNT, () => ViewControl.LoadingTipCount),
        new(GameConfig.LOADING_TIP_LUM_COUNT, () => ViewControl.LoadingTipLumCount),
        new(GameConfig.LOADING_TIP_TERM, () => ViewControl.LoadingTipTerm),
        new(GameConfig.DEFAULT_BG_LIST, () => LobbyBgDataControl.DefaultBG),
        new(GameConfig.CARD_BOOK_UPATE_NOTICE, () => CardBookControl.UpdateNotice),
        new(GameConfig.CARD_BOOK_BADGE_GO, () => CardBookControl.BadgeGo),
        new(GameConfig.UPDATE_NOTICE_REFRESH_TIME, () => UpdateNoticeControl.RefreshTime),
        new(GameConfig.LUMORA_LEAGUE_RANKING_SEPARATE, () => LumoraLeagueControl.RankingSeparate),
        new(GameConfig.EXTRA_THEME_BONUS, () => InventoryControl.ExtraThemeBonus),
        new(GameConfig.SPECIAL_GROUP_ARTIST, () => ArtistControl.SpecialArtistCode),
        new(GameConfig.LIVE_THEME_BOOK_OPEN, () => LiveThemeControl.IsLiveThemeOpen),
        new(GameConfig.CARDBOOK_ADD_LIMITED_THEMEPOINT_ON, () => CardBookControl.IsAddLimitedThemePoint),
        new(GameConfig.ARTIST_PACK_SYSTEM, () => ArtistPackDataControl.IsOnArtistPack),
        new(GameConfig.LOBBY_BG_SLIDE_APPEAR_TIME, () => MyLobbyControl.SlideAppearTime),
        new(GameConfig.LOBBY_BG_SLIDE_MAX_COUNT, () => MyLobbyControl.MaxEquipBGCount),
    ];

    /// <summary>
    /// May run again without Reset. A setting of 5 that the first configuration made 8, and that
    /// the second leaves out, then stays 8, while Reset still returns it to 5.
    /// </summary>
    public static void Open()
    {
        // This loop has to come first: it sets MaxThemeLevel and IsEnableHelp, which are read
        // further down.
        foreach (ConfiguredSetting setting in All)
            Guard(setting.Key, setting.Copy);
        // The slot number is added to the first key: slot 0 reads COLLECT_EVENT_EASY, slot 1 the
        // key one above it. The keys therefore have to be consecutive and in the order of the
        // array. The present count is the fallback.
        for (int difficulty = 0; difficulty < CollectEventControl.NoteCount.Length; difficulty++)
            CollectEventControl.NoteCount[difficulty] =
                ConfigControl.GetSafe(CollectEventControl.NoteCount[difficulty], GameConfig.COLLECT_EVENT_EASY + difficulty);

        // Add would otherwise put the new values behind those of an earlier Open.
        InventoryControl.ThemeAbilityValues.Clear();
        // Both ends are included. A key without a value adds 0 instead of being passed over, so
        // the values after it keep their places.
        for (GameConfig key = GameConfig.THEME_ABILITY_VALUE_FIRST; key <= GameConfig.THEME_ABILITY_VALUE_THIRD; key++)
            InventoryControl.ThemeAbilityValues.Add(ConfigControl.GetSafe(0, key));
        // Has to precede the SetGradeThemeBonus calls, since Reset uses the same method to take
        // the bonuses away.
        InventoryControl.InitGradeThemeBonusMap();
        // One less than the names in CardGrade, so a new grade lengthens the range of keys read
        // below.
        int grades = Enum.GetNames<CardGrade>().Length - 1;
        // Reads a key for each grade and each level from 0 up to and including MaxThemeLevel. With
        // five names in CardGrade and a top level of 5 that makes 4 * 6 = 24 keys, index 0 to 23,
        // counted from GradeThemeBonusFirstIndex. They have to form one unbroken run, as the cast
        // does not check that the enum has a member of that number.
        for (short index = 0; index < grades * (InventoryControl.MaxThemeLevel + 1); index++)
            InventoryControl.SetGradeThemeBonus(index, ConfigControl.GetSafe(0, (GameConfig)(InventoryControl.GradeThemeBonusFirstIndex + index)));

        // One key holds the whole list as JSON: "[3,17]" gives 3 and 17, a missing entry gives an
        // empty list, and so does the text "null" by way of the ?? operator. The list is assigned
        // only after parsing, so unreadable text leaves the earlier one in place.
        Guard(GameConfig.SPECIAL_GROUP_NEW_THEME, static () =>
            ThemeControl.SpecialSetList = Json.Read<List<int>>(ConfigControl.GetSafe("[]", GameConfig.SPECIAL_GROUP_NEW_THEME)) ?? []);
        // Hands on the value that the table has just set; without a top view there is no button to
        // refresh.
        TopViewControl.Instance?.RefreshHelpButton(HelpControl.IsEnableHelp);
    }

    /// <summary>Gives every setting the value that it had before the first opening.</summary>
    public static void Reset()
    {
        // A setting that holds no remembered value is left alone, so Reset may come before the
        // first Open or twice in a row.
        foreach (ConfiguredSetting setting in All)
            setting.Reset();
        // The counts have no remembered values. They go to 0, which is then the fallback of the
        // next Open.
        Array.Clear(CollectEventControl.NoteCount);
        InventoryControl.ThemeAbilityValues.Clear();
        InventoryControl.InitGradeThemeBonusMap();
        // A new list takes the place of the old one, so code that still holds the old one does not
        // see it emptied.
        ThemeControl.SpecialSetList = [];
    }

    /// <summary>
    /// Turns an exception into a log entry, so that one bad value does not keep the settings after
    /// it from being copied. The key serves only to name the setting in the log. The old value
    /// survives a failed lookup or parse because the new one is worked out in full before it is
    /// assigned.
    /// </summary>
    private static void Guard(GameConfig key, Action copy)
    {
        try
        {
            copy();
        }
        catch (Exception fault)
        {
            DebugX.LogError($"The setting {key} stays as it is: {fault.Message}");
        }
    }
}
