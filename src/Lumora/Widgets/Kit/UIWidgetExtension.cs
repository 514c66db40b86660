namespace Lumora;

/// <summary>Pictures from the network for texture widgets, and pairs of widgets in the middle.</summary>
public static class UIWidgetExtension
{
    /// <summary>Two places beside each other.</summary>
    public readonly record struct CenterPositionAB(float posA, float posB);

    /// <summary>What a widget waits for. It lies in one of the widget's free places.</summary>
    private sealed class WWWGeneration
    {
        /// <summary>The number of the last request: answers to earlier ones come too late.</summary>
        public int value = -1;

        /// <summary>The widget is hidden until the picture is there.</summary>
        public bool isAutoVisible;
        public WWWFile.Result? result;
    }

    private const int Place = 1;

    /// <summary>Loads a picture and shows it; only the picture that was asked for last is ever shown.</summary>
    /// <returns>The request; null when there is nothing to load.</returns>
    public static WWWFile.Result? SetTexture(this UITexture? tex, TexturePath path, bool isMakePixelPerfect, bool isAutoVisible, Action<bool>? callback)
    {
        if (!tex.IsAlive())
            return null;
        if (path.downloadPath is not { Url.Length: > 0, FilePath.Length: > 0 } file)
        {
            if (path.DefaultTexture is not null)
                tex.SetTextureFromBuiltIn(path.DefaultTexture, isMakePixelPerfect, isAutoVisible);
            callback?.Invoke(false);
            return null;
        }
        tex.ClearTexture();
        WWWGeneration waiting = (WWWGeneration)(tex.uiTag[Place] ??= new WWWGeneration());
        int number = ++waiting.value;
        if (isAutoVisible)
            (tex.Enabled, waiting.isAutoVisible) = (false, true);
        WWWFile.Result request = WWWFile.LoadFrom_Ram_or_File_or_Location(WWWFile.TYPE.Texture, file.Url, file.FilePath, file.Version, file.Locations,
            WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Default, OnResult);
        if (waiting.value == number)
            waiting.result = request;
        return request;

        void OnResult(WWWFile.Result result)
        {
            if (!tex.IsAlive() || waiting.value != number)
                return;
            Texture? picture = result.Value.IsSucceed ? result.Value.Texture : path.DefaultTexture;
            if (picture is not null)
                tex.SetTextureFromBuiltIn(picture, isMakePixelPerfect, waiting.isAutoVisible);
            callback?.Invoke(result.Value.IsSucceed);
        }
    }

    /// <summary>Takes the picture away and stops waiting for another.</summary>
    public static void ClearTexture(this UITexture tex)
    {
        if (tex.uiTag[Place] is not WWWGeneration waiting)
            return;
        WWWFile.Result? request = waiting.result;
        waiting.result = null;
        if (request is { Value.IsDone: false })
            request.Cancel(isValueCancel: false);
        tex.mainTexture = null;
        if (waiting.isAutoVisible)
            (tex.Enabled, waiting.isAutoVisible) = (true, false);
    }

    /// <summary>Shows a texture that is there already.</summary>
    public static void SetTextureFromBuiltIn(this UITexture? tex, Texture? texture, bool isMakePixelPerfect, bool isAutoVisible)
    {
        if (!tex.IsAlive())
            return;
        if (tex.uiTag[Place] is WWWGeneration waiting)
            waiting.result = null;
        tex.mainTexture = texture;
        if (isMakePixelPerfect)
            tex.MakePixelPerfect();
        if (isAutoVisible)
            tex.Enabled = true;
    }

    /// <summary>Where two widgets have to stand so that both together, with a gap, are in the middle.</summary>
    public static CenterPositionAB CalculateCenterLeftRight(UIWidget left, UIWidget right, float leftPadding)
    {
        float a = left.relativeSize.X * left.Node.LocalScale.X, b = right.relativeSize.X * right.Node.LocalScale.X, start = -(a + leftPadding + b) / 2;
        return new(start + a * ((int)left.pivot % 3) / 2, start + a + leftPadding + b * ((int)right.pivot % 3) / 2);
    }
}
