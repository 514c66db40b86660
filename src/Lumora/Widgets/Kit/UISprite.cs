/*
 * Draws one picture of an atlas as a single quad. Atlas and name are the settings; the picture,
 * its place and its texture coordinates are cached from them. Setting either drops the cached
 * picture, the sprite getter looks it up again when read, and UpdateUVs turns its place into the
 * coordinates that OnFill writes. Changes raise isChanged, which has the base widget write its
 * quad anew.
 */
namespace Lumora;

/// <summary>Shows one picture of an atlas.</summary>
public class UISprite : UIWidget
{
    /// <summary>Added to the edges of the picture in the atlas: left, top, right, bottom.</summary>
    public Vector4 OuterOffset;

    /// <summary>
    /// Null while not looked up or not found, so a failed lookup is tried again at the next read.
    /// </summary>
    private UIAtlas.Sprite? shown;
    private Rect shownOuter;
    private Rect shownUV;

    [field: LayoutField(Optional = true)]
    public UIAtlas? atlas
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            shown = null;
            material = value?.spriteMaterial;
            isChanged = true;
        }
    }

    [field: LayoutField]
    public string spriteName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            shown = null;
            isChanged = true;
        }
    } = "";

    /// <summary>The picture by its name; without one the atlas's first.</summary>
    public UIAtlas.Sprite? sprite
    {
        get
        {
            if (shown is not null || !atlas.IsAlive())
                return shown;
            List<UIAtlas.Sprite> all = atlas.spriteList;
            int index = atlas.FindSpriteIndex(spriteName);
            // With an empty name the first picture is taken, and the setter then stores its name
            // in spriteName.
            if (index >= 0 || spriteName == "" && all.Count > 0)
                sprite = all[Math.Max(index, 0)];
            return shown;
        }
        set
        {
            if (shown == value)
                return;
            // The name has to go first, because its setter clears shown.
            spriteName = value?.name ?? "";
            shown = value;
            isChanged = true;
        }
    }

    /// <summary>The picture's place in the atlas.</summary>
    public Rect outer
    {
        get
        {
            UpdateUVs(force: false);
            return shownOuter;
        }
    }

    /// <summary>What the quad shows, in texture coordinates.</summary>
    public Rect outerUV
    {
        get
        {
            UpdateUVs(force: false);
            return shownUV;
        }
    }

    /// <summary>Widths left, bottom, right and top that keep their size when the sprite is stretched.</summary>
    public virtual Vector4 border => Vector4.Zero;

    public override Material? material
    {
        get
        {
            // UIWidget.CheckParent sets the material to null to leave a panel; the next read takes
            // the atlas's again, and the base setter then joins the new panel.
            if (base.material is null && atlas.IsAlive())
                base.material = atlas.spriteMaterial;
            return base.material;
        }
        set => base.material = value;
    }

    public override Vector2 pivotOffset
    {
        get
        {
            if (sprite is not { hasPadding: true } it)
                return base.pivotOffset;
            // Paddings are fractions of the picture's size. Centred with paddingLeft 0.2 and
            // paddingRight 0 gives (0.2 - 1) / 2 = -0.4 instead of -0.5.
            float x = ((int)pivot % 3) switch { 0 => it.paddingLeft, 1 => (it.paddingLeft - 1 - it.paddingRight) / 2, _ => -1 - it.paddingRight };
            float y = ((int)pivot / 3) switch { 0 => -it.paddingTop, 1 => (it.paddingBottom + 1 - it.paddingTop) / 2, _ => it.paddingBottom + 1 };
            return new(x, y);
        }
    }

    /// <summary>Sets atlas and picture without looking anything up.</summary>
    public void SetAtlasAndSpriteFast(UIAtlas? next, UIAtlas.Sprite? picture)
    {
        // The atlas comes first, as its setter would drop the picture again.
        atlas = next;
        sprite = next is null ? null : picture;
    }

    protected virtual void UpdateUVs(bool force)
    {
        if (sprite is not { } it || !force && shownOuter == it.outer)
            return;
        shownOuter = it.outer;
        shownUV = atlas!.ToTexCoords(TESSELMath.MoveEdges(it.outer, OuterOffset));
        isChanged = true;
    }

    protected override void OnStart() => UpdateUVs(force: true);

    protected override bool OnUpdate()
    {
        UpdateUVs(force: false);
        // False is enough: UpdateGeometry reads isChanged after this call, so it sees what
        // UpdateUVs has set.
        return false;
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) => FillQuad(verts, uvs, cols, shownUV);

    public override void MakePixelPerfect()
    {
        if (sprite is not { } it)
            return;
        Vector2 size = Node.LocalScale.xy();
        if (mainTexture is not null)
            size = Vector2.Round(atlas!.pixelSize * PictureSize);
        Node.LocalScale = new(size, 1);
        // The scale covers the picture alone, but the place is rounded for the padded size: 30
        // pixels with paddingLeft 0.1 count as 33, so a centred sprite stands on a half.
        Node.LocalPosition = PixelPlace(Vector2.Round(size * new Vector2(1 + it.paddingLeft + it.paddingRight, 1 + it.paddingTop + it.paddingBottom)));
    }

    /// <summary>Size of what is shown, in pixels of the atlas.</summary>
    protected virtual Vector2 PictureSize => atlas!.FromTexCoords(outerUV).Size;
}
