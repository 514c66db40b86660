namespace com.vexmoor.project.app.control;

public static partial class ViewControl
{
    /// <summary>The profile picture of that code; null for none.</summary>
    public static WWWFile.DownloadPath? ToProfilePath(int? code) => ProfileControl.Find(code ?? -1)?.ProfileImagePath;
}
