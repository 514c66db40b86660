namespace Lumora;

/// <summary>Shows its picture on a quad whose corners can be anywhere.</summary>
public class UIPolySprite : UISprite
{
    /// <summary>The corners, seen from the widget's place.</summary>
    [field: LayoutField]
    public Vector2 LT { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 LB { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 RT { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 RB { get; set => Change(ref field, value); }

    /// <summary>What the corners show, as the atlas counts it.</summary>
    [field: LayoutField]
    public Vector2 LTUV { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 LBUV { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 RTUV { get; set => Change(ref field, value); }

    [field: LayoutField]
    public Vector2 RBUV { get; set => Change(ref field, value); }

    /// <summary>Added to these on each side: x min, y min, x max, y max.</summary>
    [field: LayoutField]
    public Vector4 Padding { get; set => Change(ref field, value); }

    public Vector2 CurLeftTopPos => Node.LocalPosition.xy() + LT;
    public Vector2 CurLeftBottomPos => Node.LocalPosition.xy() + LB;
    public Vector2 CurRightTopPos => Node.LocalPosition.xy() + RT;
    public Vector2 CurRightBottomPos => Node.LocalPosition.xy() + RB;

    protected override void OnStart()
    {
        base.OnStart();
        if (LT == LB && RT == RB)
            SetRect();
        else if (LTUV == RBUV)
            SetUV();
    }

    /// <summary>The corners of a plain sprite of this size, with the whole picture.</summary>
    public void SetRect()
    {
        Vector2 half = Node.LocalScale.xy() / 2;
        (LT, RT, LB, RB) = (new(-half.X, half.Y), half, -half, new(half.X, -half.Y));
        SetUV();
    }

    public void SetUV()
    {
        Rect whole = outer;
        (LTUV, RTUV, LBUV, RBUV) = (whole.Min, new(whole.XMax, whole.YMin), new(whole.XMin, whole.YMax), whole.Max);
    }

    /// <summary>Has the corners written again.</summary>
    public void UpdatePoly() => MarkAsChanged();

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (!atlas.IsAlive())
            return;
        Span<Vector3> places = verts.AddSlots(4);
        (places[0], places[1], places[2], places[3]) = (Place(RT), Place(RB), Place(LB), Place(LT));
        Vector4 added = OuterOffset + Padding;
        Span<Vector2> points = uvs.AddSlots(4);
        points[0] = atlas.ToTexCoords(RTUV + new Vector2(added.Z, added.W));
        points[1] = atlas.ToTexCoords(RBUV + new Vector2(added.Z, added.Y));
        points[2] = atlas.ToTexCoords(LBUV + new Vector2(added.X, added.Y));
        points[3] = atlas.ToTexCoords(LTUV + new Vector2(added.X, added.W));
        cols.AddSlots(4).Fill(color);
    }

    /// <summary>Quads are written for a size of 1, and the scale makes them large.</summary>
    private Vector3 Place(Vector2 corner)
    {
        Vector2 size = Node.LocalScale.xy();
        return new(size.X == 0 ? 0 : corner.X / size.X + 0.5f, size.Y == 0 ? 0 : corner.Y / size.Y - 0.5f, 0);
    }
}
