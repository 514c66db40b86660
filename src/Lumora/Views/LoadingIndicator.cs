namespace com.vexmoor.project.app.view;

/// <summary>The turning ring over the whole screen while something loads.</summary>
public sealed class LoadingIndicator : View
{
    public static bool IsOne { get; private set; }

    public static bool IsActive => IsOne;

    public static new void Active() => IsOne = true;

    public static void Complete() => IsOne = false;
}
