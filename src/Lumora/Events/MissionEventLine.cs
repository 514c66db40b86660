namespace Lumora;

/// <summary>A line in the list of an event's missions.</summary>
public sealed class MissionEventLine : Component, ICell<MissionEventLine.Data>
{
    /// <param name="Title">Of a group; null for none.</param>
    /// <param name="Missions">Those of the group, or the one that the line shows.</param>
    /// <param name="Picture">What closes the list.</param>
    public sealed record Data(string? Title, IReadOnlyList<PlayerMission> Missions, WWWFile.DownloadPath? Picture = null)
    {
        private const float Heading = 40, Row = 96, Closing = 260;

        public PlayerMission? Mission => Title is null && Missions is [var only] ? only : null;

        public float Height => Mission is not null ? Row : Title is not null ? Heading : Closing;
    }

    public MissionGroupHeading heading = null!;
    public MissionItem mission = null!;
    public Image closing = null!;

    public void Show(Data item)
    {
        heading.Object.SetActive(item.Title is not null);
        mission.Object.SetActive(item.Mission is not null);
        closing.Object.SetActive(item.Picture is not null);
        if (item.Title is { } title)
            heading.Show(title, item.Missions);
        if (item.Mission is { } only)
            mission.Show(only);
        if (item.Picture is { } picture)
            DeliveredPicture.On(closing).Show(picture);
    }
}
