/*
 * Adds repeats to both sides in place, from two rings of one delay's length that feed each other
 * crosswise through a low-pass.
 */
namespace Lumora.Studio;

/// <summary>Repeats that wander from side to side and grow duller.</summary>
public static class Echo
{
    public static void Apply(Stereo sound, double seconds, double feedback, double level)
    {
        int delay = Math.Max(1, (int)(seconds * Stereo.Rate));
        float[] left = new float[delay], right = new float[delay];
        float leftDull = 0, rightDull = 0, back = (float)feedback, wet = (float)level;
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == delay ? 0 : at + 1)
        {
            // Both slots still hold what was stored one delay ago; they are overwritten below.
            float fromLeft = left[at], fromRight = right[at];
            leftDull += 0.35f * (fromRight * back - leftDull);
            rightDull += 0.35f * (fromLeft * back - rightDull);
            // Only the left ring takes the input, as mono: the first repeat sounds left, the
            // second right.
            left[at] = 0.5f * (sound.Left[i] + sound.Right[i]) + leftDull;
            right[at] = rightDull;
            sound.Left[i] += wet * fromLeft;
            sound.Right[i] += wet * fromRight;
        }
    }
}
