/*
 * Builds the title picture folder on the image folder of AssetControl and finds two movies below
 * the StreamingAssets folder.
 */
namespace Lumora;

/// <summary>Where the files of the game lie.</summary>
public static class AssetPathControl
{
    public static readonly string PATH_FOLDER_IMAGE_TITLE = AssetControl.PATH_FOLDER_IMAGE + "kswoks/";
    public static readonly string VIDEO_BUILTIN = $"{AppFolders.StreamingAssets}/video/main_24.webm";
    public static readonly string VIDEO_BUILTIN_TITLE = $"{AppFolders.StreamingAssets}/video/title_24.webm";
}
