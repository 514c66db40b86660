namespace Lumora.Art;

/// <summary>How a singer stands on a card or a stage. A file in "Poses" draws each of them, with the shapes of "art/poses".</summary>
public enum Pose
{
    /// <summary>From the side, with closed eyes.</summary>
    Profile,

    /// <summary>The head thrown back, the microphone raised.</summary>
    Song,

    /// <summary>From behind, one arm up to the light.</summary>
    Wave,

    /// <summary>From the front, both hands round the microphone.</summary>
    Front,
}
