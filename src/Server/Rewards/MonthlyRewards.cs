namespace Lumora.Server;

/// <summary>What a month has brought for the songs whose goal was reached in it. It is sent once, when the next one has begun.</summary>
public sealed class MonthlyRewards(Call call)
{
    private const int Subject = 100102050;

    /// <param name="month">The present one, such as "202612".</param>
    public void Send(string month)
    {
        RecordsState records = call.Player.Records;
        if (!Period.Turn(records.SeenMonths, month, out string? over) || over is null)
            return;
        int count = records.Months.Count(it => it.yearMonth == over && call.World.Find<MusicData>(it.musicID)?.myrecordQualifyingScore <= it.highscore);
        new Letters(call).SendReward(Subject, call.World.Current<MyRecordData>().FirstOrDefault(it => it.Holds(count))?.rewards ?? []);
    }
}
