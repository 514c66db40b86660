namespace com.vexmoor.project.app.util;

public static class MathHelper
{
    /// <summary>Moves a shown progress evenly towards its next target, by the time since <paramref name="startTime"/>.</summary>
    public static float CalculateATS(float startTime, float manualTime, float nextProgressTarget, float nextProgressPrev)
    {
        float left = Math.Clamp(1 - ((float)Clock.RealTime - startTime) / manualTime / nextProgressTarget, 0, 1);
        return nextProgressTarget + (nextProgressPrev - nextProgressTarget) * left;
    }
}
