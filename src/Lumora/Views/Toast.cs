namespace com.vexmoor.project.app.view;

/// <summary>One short line that goes by itself.</summary>
public sealed class Toast : View
{
    public static bool IsActive => false;
}
