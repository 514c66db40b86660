namespace Lumora.Art;

/// <summary>
/// What tells one picture of an artist from another. The same number always gives the same look, so that thousands
/// of cards and profile pictures need no files.
/// </summary>
/// <param name="Motif">What lies behind the artist of a card, by its name in "art/motifs.json".</param>
public readonly record struct ArtistLook(string Hair, string Colours, Pose Pose, string Motif, bool HasMicrophone, bool HasHeadphones, bool FacesLeft, int Seed)
{
    /// <summary>Behind pictures that belong to no set.</summary>
    private static readonly string[] Lights = ["disc", "moon", "rays", "ring", "beams", "dots", "bars"];

    /// <summary>The colours of the light behind the artist, from above to below.</summary>
    public string[] Sky => ColourSet.Sky;

    internal ArtistShapes.ColourSet ColourSet => ArtistShapes.Instance.Colours[Colours];

    /// <param name="artist">The artist: decides the hair, which stays the same on all pictures and differs from that of the next members of the group.</param>
    /// <param name="picture">The picture of that artist: decides the light and what is held, and its set the pose and the motif.</param>
    public static ArtistLook Of(int artist, int picture)
    {
        string[] hair = [.. ArtistShapes.Instance.Hair.Keys], colours = [.. ArtistShapes.Instance.Colours.Keys];
        uint chance = Mix((uint)artist * 7919u + (uint)picture);
        (uint group, uint member) = Math.DivRem((uint)artist, (uint)ArtistData.CodesOfGroup);
        SetLook set = SetLook.Find((int)group, picture) ?? new(Pose.Profile, Lights[(int)(chance % (uint)Lights.Length)]);
        return new(
            hair[(int)((Mix(group) + member) % (uint)hair.Length)],
            colours[(int)((Mix(group + 17u) + member + (uint)picture) % (uint)colours.Length)],
            set.Pose,
            set.Motif,
            HasMicrophone: (chance >> 8) % 4 == 0,
            HasHeadphones: (chance >> 12) % 7 == 0,
            FacesLeft: (chance >> 16) % 3 == 0,
            Seed: (int)(chance >> 1));
    }

    private static uint Mix(uint value)
    {
        value = (value ^ (value >> 16)) * 0x45D9F3Bu;
        value = (value ^ (value >> 16)) * 0x45D9F3Bu;
        return value ^ (value >> 16);
    }
}
