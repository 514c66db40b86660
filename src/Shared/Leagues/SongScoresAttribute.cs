using System.Text.Json.Serialization.Metadata;

namespace Lumora;

/// <summary>The best songs of a player in a league, which JSON tells one by one: "music1ID", "score1" … A place without a song has the number -1.</summary>
/// <param name="count">How many there are.</param>
public sealed class SongScoresAttribute(int count) : SpreadAttribute
{
    protected override void Spread(JsonTypeInfo record, JsonPropertyInfo member)
    {
        for (int i = 0; i < count; i++)
        {
            int index = i;
            Add(record, typeof(short?), $"music{i + 1}ID", it => Songs(it)[index].MusicID,
                (it, value) => Songs(it)[index] = Songs(it)[index] with { MusicID = (short)(value ?? RecordInfo.None.MusicID) });
            Add(record, typeof(int?), $"score{i + 1}", it => Songs(it)[index].Score,
                (it, value) => Songs(it)[index] = Songs(it)[index] with { Score = (int)(value ?? 0) });
        }

        RecordInfo[] Songs(object it)
        {
            RecordInfo[] songs = (RecordInfo[])member.Get!(it)!;
            if (songs.Length < count)
                member.Set!(it, songs = [.. songs, .. Enumerable.Repeat(RecordInfo.None, count - songs.Length)]);
            return songs;
        }
    }
}
