namespace Lumora;

/// <summary>The rewards of the league of the day. Only their codes are read yet.</summary>
public abstract class LumoraLeagueRewardControl : Catalogue<short, VexaStageRewardData, LumoraLeagueRewardControl.Data>
{
    public sealed class Data(VexaStageRewardData model) : IEntry<VexaStageRewardData, Data>
    {
        public static Data Of(VexaStageRewardData row) => new(row);

        public short Code => model.code;
    }
}
