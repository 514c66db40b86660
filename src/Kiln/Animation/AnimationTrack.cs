using System.Numerics;

namespace Kiln;

/// <summary>What one field does in the course of a clip.</summary>
/// <param name="path">Child path of the object that has the field; empty for the player's own.</param>
/// <param name="field">Such as "Node.LocalScale", "Color.A", "Text.Size" or "Active".</param>
/// <param name="keys">In the order of their times.</param>
public sealed class AnimationTrack(string path, string field, AnimationKey[] keys)
{
    public string Path { get; } = path;

    public string Field { get; } = field;

    public IReadOnlyList<AnimationKey> Keys => keys;

    /// <param name="time">Seconds since the clip's start.</param>
    /// <param name="stepped">The field knows no values between two keys.</param>
    internal Vector4 At(float time, bool stepped)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0)
            return keys[0].Value;
        ref readonly AnimationKey from = ref keys[next - 1];
        if (next == keys.Length || stepped)
            return from.Value;
        ref readonly AnimationKey to = ref keys[next];
        return from.Value + (to.Value - from.Value) * from.Ease.At((time - from.Time) / (to.Time - from.Time));
    }
}
