namespace Lumora;

/// <summary>The rewards of the league of the day. Only their codes are read yet.</summary>
public abstract class LumoraLeagueRewardControl : Catalogue<short, VexaStageRewardData, Coded<VexaStageRewardData>>;
