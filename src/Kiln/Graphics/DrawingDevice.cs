using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>Sends a painter's triangles to the graphics card and keeps the textures there.</summary>
internal sealed unsafe class DrawingDevice : IDisposable
{
    public const SDL_PixelFormat Format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;

    private readonly record struct Upload(WeakReference<Texture> Texture, nint Native);

    private readonly SDL_Renderer* renderer;
    private readonly bool isCardUsable;
    private readonly List<Upload> uploads = [];
    private readonly List<(Painter.Batch, Rect)> forProcessor = [];
    private readonly StillParts? still;
    private readonly List<nint> keptParts = [];
    private readonly List<List<Rect>> keptAreas = [];
    private Texture? drawnByProcessor;
    private int nextToCheck;

    private DrawingDevice(SDL_Renderer* renderer)
    {
        this.renderer = renderer;
        isCardUsable = SDL_GetRendererName(renderer) != "software";
        if (!isCardUsable || IsCardImitated())
            still = new();
    }

    /// <summary>There is no graphics card: the processor fills all pixels, and each picture has its price.</summary>
    public bool IsSlow => still is not null;

    /// <summary>The last picture is another one than that before.</summary>
    public bool IsNew { get; private set; }

    public static DrawingDevice? Open(SDL_Window* window)
    {
        SDL_Renderer* renderer = SDL_CreateRenderer(window, (Utf8String)null);
        if (renderer == null)
            return null;
        SDL_SetRenderDrawBlendMode(renderer, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        return new(renderer);
    }

    /// <summary>Has each picture wait for the display, for two refreshes where that makes one frame; for one where the rate is unknown.</summary>
    public void Follow(float refreshRate)
    {
        if (!SDL_SetRenderVSync(renderer, Math.Max(1, Pace.RefreshesAFrame(refreshRate))))
            SDL_SetRenderVSync(renderer, 1);
    }

    /// <summary>Draws a whole picture, unless it is the last one again; it appears with <see cref="Present"/>.</summary>
    /// <param name="painter">What to draw.</param>
    /// <param name="viewport">Where the logical screen lies, in pixels from the upper left.</param>
    public void Draw(Painter painter, in Rect viewport)
    {
        ReleaseUnused();
        List<Painter.Batch> batches = painter.Finish();
        ToPixels(painter.Vertices, viewport);
        bool isKeptAnew = false;
        IsNew = still is null || still.Follow(painter, batches, viewport.Width * viewport.Height, out isKeptAnew);
        if (!IsNew)
            return;
        if (isKeptAnew && isCardUsable)
            KeepParts(painter, batches, viewport);
        DrawWhole(painter, batches, viewport, still?.Kept);
    }

    /// <summary>Has the next picture drawn whole, even if it is the last one again.</summary>
    public void ForgetPicture() => still?.Forget();

    /// <param name="kept">What need not be drawn again.</param>
    private void DrawWhole(Painter painter, List<Painter.Batch> batches, in Rect viewport, List<StillParts.Part>? kept = null)
    {
        Clear();
        if (!isCardUsable)
        {
            DrawWithProcessor(painter, batches, viewport);
            return;
        }
        int from = 0;
        foreach (StillParts.Part part in kept ?? [])
        {
            DrawWithCard(painter, batches, viewport, from, part.From);
            SDL_SetRenderClipRect(renderer, null);
            CopyPart(part);
            from = part.To;
        }
        DrawWithCard(painter, batches, viewport, from);
    }

    private void CopyPart(in StillParts.Part part)
    {
        SDL_Texture* kept = (SDL_Texture*)keptParts[part.Number];
        // Nothing lies below the first one.
        SDL_SetTextureBlendMode(kept, part.From == 0 ? SDL_BlendMode.SDL_BLENDMODE_NONE : SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        foreach (Rect area in keptAreas[part.Number])
        {
            SDL_FRect place = new() { x = area.XMin, y = area.YMin, w = area.Width, h = area.Height };
            SDL_RenderTexture(renderer, kept, &place, &place);
        }
    }

    private void Clear(byte alpha = 255)
    {
        SDL_SetRenderClipRect(renderer, null);
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, alpha);
        SDL_RenderClear(renderer);
    }

    /// <summary>Draws each part that stays the same into a picture of its own, clear where it does not reach.</summary>
    private void KeepParts(Painter painter, List<Painter.Batch> batches, in Rect viewport)
    {
        int width, height;
        SDL_GetCurrentRenderOutputSize(renderer, &width, &height);
        if (keptParts is [var first, ..] && (((SDL_Texture*)first)->w != width || ((SDL_Texture*)first)->h != height))
            ForgetParts();
        keptAreas.Clear();
        foreach (StillParts.Part part in still!.Kept)
        {
            keptAreas.Add(CoveredArea.Find(painter, batches, part.From, part.To, width, height));
            if (part.Number == keptParts.Count)
            {
                SDL_Texture* made = SDL_CreateTexture(renderer, Format, SDL_TextureAccess.SDL_TEXTUREACCESS_TARGET, width, height);
                if (made == null)
                {
                    // All is drawn anew each time then.
                    still.Forget();
                    break;
                }
                SDL_SetTextureScaleMode(made, SDL_ScaleMode.SDL_SCALEMODE_NEAREST);
                keptParts.Add((nint)made);
            }
            SDL_SetRenderTarget(renderer, (SDL_Texture*)keptParts[part.Number]);
            Clear(alpha: 0);
            DrawWithCard(painter, batches, viewport, part.From, part.To);
        }
        SDL_SetRenderTarget(renderer, null);
    }

    private void ForgetParts()
    {
        foreach (nint part in keptParts)
            SDL_DestroyTexture((SDL_Texture*)part);
        keptParts.Clear();
    }

    /// <param name="from">The first of the painter's indices to draw.</param>
    /// <param name="to">The one before which to end.</param>
    private void DrawWithCard(Painter painter, List<Painter.Batch> batches, in Rect viewport, int from = 0, int to = int.MaxValue)
    {
        fixed (Vertex* vertices = painter.Vertices)
        fixed (int* indices = painter.Indices)
            foreach (ref readonly Painter.Batch batch in CollectionsMarshal.AsSpan(batches))
            {
                int begin = Math.Max(from, batch.FirstIndex), count = Math.Min(to, batch.FirstIndex + batch.IndexCount) - begin;
                if (count <= 0)
                    continue;
                SDL_Texture* texture = null;
                if (batch.Texture is not null && (texture = Current(batch.Texture)) == null)
                    continue;
                SDL_Rect clip = ToPixels(batch.Clip, viewport);
                if (clip.w <= 0 || clip.h <= 0)
                    continue;
                SDL_SetRenderClipRect(renderer, &clip);
                SDL_TextureAddressMode edge = batch.Texture is { Repeats: true }
                    ? SDL_TextureAddressMode.SDL_TEXTURE_ADDRESS_WRAP : SDL_TextureAddressMode.SDL_TEXTURE_ADDRESS_CLAMP;
                SDL_SetRenderTextureAddressMode(renderer, edge, edge);
                Vertex* first = vertices + batch.FirstVertex;
                SDL_RenderGeometryRaw(renderer, texture, (float*)&first->Position, sizeof(Vertex), (SDL_FColor*)&first->Color, sizeof(Vertex),
                    (float*)&first->Uv, sizeof(Vertex), batch.VertexCount, (nint)(indices + begin), count, sizeof(int));
            }
    }

    /// <summary>The graphics library has no card and draws with the processor.</summary>
    private static bool IsCardImitated()
    {
        const int RendererName = 0x1F01;
        var read = SDL_GL_GetCurrentContext() == null ? null : (delegate* unmanaged[Cdecl]<int, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        return read != null && Marshal.PtrToStringUTF8(read(RendererName)) is { } name
            && (name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader"));
    }

    /// <summary>The library's own way without a card knows neither our kind of blending nor smooth scaling.</summary>
    private void DrawWithProcessor(Painter painter, List<Painter.Batch> batches, in Rect viewport)
    {
        int width, height;
        SDL_GetCurrentRenderOutputSize(renderer, &width, &height);
        if (drawnByProcessor is null || drawnByProcessor.Width != width || drawnByProcessor.Height != height)
            drawnByProcessor = new("Screen", width, height);
        forProcessor.Clear();
        foreach (Painter.Batch batch in batches)
            if (batch.Texture is not { IsDestroyed: true })
            {
                SDL_Rect clip = ToPixels(batch.Clip, viewport);
                forProcessor.Add((batch, new Rect(clip.x, clip.y, clip.w, clip.h).Intersect(new(0, 0, width, height))));
            }
        Rasterizer.Draw(drawnByProcessor, painter, forProcessor);
        drawnByProcessor.MarkChanged();
        SDL_RenderTexture(renderer, Current(drawnByProcessor), null, null);
    }

    public void Present() => SDL_RenderPresent(renderer);

    /// <summary>Waits until everything asked for is drawn: a pixel can only be read back then.</summary>
    public void Finish()
    {
        SDL_Rect pixel = new() { w = 1, h = 1 };
        SDL_DestroySurface(SDL_RenderReadPixels(renderer, &pixel));
    }

    /// <summary>Draws a picture that does not appear in the window.</summary>
    public Texture DrawUnseen(Painter painter, int width, int height, in Rect viewport)
    {
        SDL_Texture* target = SDL_CreateTexture(renderer, Format, SDL_TextureAccess.SDL_TEXTUREACCESS_TARGET, width, height);
        SDL_SetRenderTarget(renderer, target);
        try
        {
            List<Painter.Batch> batches = painter.Finish();
            ToPixels(painter.Vertices, viewport);
            DrawWhole(painter, batches, viewport);
            return Read();
        }
        finally
        {
            SDL_SetRenderTarget(renderer, null);
            SDL_DestroyTexture(target);
        }
    }

    /// <summary>Reads the picture drawn last; only before it is presented.</summary>
    public Texture Read()
    {
        SDL_Surface* read = SDL_RenderReadPixels(renderer, null);
        if (read == null)
            throw new InvalidOperationException($"The picture cannot be read back: {SDL_GetError()}");
        SDL_Surface* surface = SDL_ConvertSurface(read, Format);
        SDL_DestroySurface(read);
        Texture texture = new("Captured", surface->w, surface->h);
        for (int row = 0; row < surface->h; row++)
            new ReadOnlySpan<byte>((byte*)surface->pixels + row * surface->pitch, surface->w * 4).CopyTo(texture.Pixels.AsSpan(row * surface->w * 4));
        // What lies behind the window does not shine through.
        for (int alpha = 3; alpha < texture.Pixels.Length; alpha += 4)
            texture.Pixels[alpha] = 255;
        SDL_DestroySurface(surface);
        return texture;
    }

    /// <summary>Has every texture sent to the card anew when it is next drawn.</summary>
    public void ForgetTextures()
    {
        foreach (Upload upload in uploads)
        {
            if (upload.Texture.TryGetTarget(out Texture? texture))
                texture.Native = 0;
            SDL_DestroyTexture((SDL_Texture*)upload.Native);
        }
        uploads.Clear();
        ForgetParts();
        ForgetPicture();
    }

    public void Dispose()
    {
        ForgetTextures();
        SDL_DestroyRenderer(renderer);
    }

    private static void ToPixels(Span<Vertex> corners, in Rect viewport)
    {
        float scale = viewport.Width / ScreenInfo.Width;
        Vector2 stretch = new(scale, -scale), middle = viewport.Center;
        foreach (ref Vertex corner in corners)
            corner.Position = corner.Position * stretch + middle;
    }

    private static SDL_Rect ToPixels(in Rect world, in Rect viewport)
    {
        float scale = viewport.Width / ScreenInfo.Width;
        Vector2 middle = viewport.Center;
        int left = (int)MathF.Round(middle.X + world.XMin * scale), right = (int)MathF.Round(middle.X + world.XMax * scale);
        int top = (int)MathF.Round(middle.Y - world.YMax * scale), bottom = (int)MathF.Round(middle.Y - world.YMin * scale);
        return new() { x = left, y = top, w = right - left, h = bottom - top };
    }

    /// <summary>The card's copy of a texture, brought up to date; null for one that is gone.</summary>
    private SDL_Texture* Current(Texture texture)
    {
        if (texture.IsDestroyed)
            return null;
        bool isNew = texture.Native == 0;
        if (isNew)
        {
            SDL_Texture* created = SDL_CreateTexture(renderer, Format, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, texture.Width, texture.Height);
            if (created == null)
                return null;
            SDL_SetTextureBlendMode(created, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
            SDL_SetTextureScaleMode(created, SDL_ScaleMode.SDL_SCALEMODE_LINEAR);
            texture.Native = (nint)created;
            uploads.Add(new(new(texture), texture.Native));
        }
        SDL_Texture* native = (SDL_Texture*)texture.Native;
        if (!isNew && texture.UploadedVersion == texture.Version)
            return native;
        (int from, int to) = isNew ? (0, texture.Height) : texture.ChangedRows;
        SDL_Rect rows = new() { x = 0, y = from, w = texture.Width, h = to - from };
        fixed (byte* pixels = texture.Pixels)
            SDL_UpdateTexture(native, &rows, (nint)(pixels + from * texture.Width * 4), texture.Width * 4);
        texture.UploadedVersion = texture.Version;
        return native;
    }

    /// <summary>Looks at a few textures each frame and gives back those that were destroyed or collected.</summary>
    private void ReleaseUnused()
    {
        for (int checks = Math.Min(8, uploads.Count); checks > 0; checks--)
        {
            nextToCheck = nextToCheck >= uploads.Count ? 0 : nextToCheck;
            Upload upload = uploads[nextToCheck];
            if (upload.Texture.TryGetTarget(out Texture? texture) && !texture.IsDestroyed)
            {
                nextToCheck++;
                continue;
            }
            if (texture is not null)
                texture.Native = 0;
            SDL_DestroyTexture((SDL_Texture*)upload.Native);
            uploads[nextToCheck] = uploads[^1];
            uploads.RemoveAt(uploads.Count - 1);
        }
    }
}
