using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// A rectangle that follows the anchors on its parent, or stands where its parent's layout puts it. Units are canvas
/// units, y grows upwards, and (0, 0) is its pivot.
/// </summary>
public abstract class Box : SceneObject
{
    /// <summary>The margin that <see cref="StaysInside"/> keeps on each side.</summary>
    const float InsideMargin = 4;

    /// <summary>
    /// The size minus the distance between the anchors. NaN in a direction in which the contents decide.
    /// </summary>
    Vector2 extent = new(float.NaN);

    /// <summary>The anchors' place in the parent's coordinates, as of the last layout.</summary>
    Vector2 anchorPoint;
    Vector2 anchorMin = Anchor.Center;
    Vector2 anchorMax = Anchor.Center;
    Vector2 pivot = Anchor.Center;
    Vector2 size;
    float grow;
    bool isFloating;
    bool needsArranging = true;

    /// <summary>The length that the surrounding column or row has given to this box.</summary>
    internal float lengthInLine;

    /// <summary>The size that this box wants in the surrounding column or row.</summary>
    internal Vector2 wantedInLine;

    protected Box(string name)
        : base(name) { }

    // ---- Place and size

    /// <summary>
    /// The points of the parent that this box's lower left and upper right corners follow, as fractions of the parent's
    /// size.
    /// </summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            AskForArranging();
        }
    }

    /// <inheritdoc cref="AnchorMin" />
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            AskForArranging();
        }
    }

    /// <summary>The point of the box that lies at its position, and around which it rotates and scales.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            AskForArranging();
        }
    }

    /// <summary>The offset from the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => LocalPosition - anchorPoint;
        set => LocalPosition = anchorPoint + value;
    }

    /// <summary>The size as it is drawn. Setting it fixes the size, whatever the contents need.</summary>
    public Vector2 Size
    {
        get => size;
        set
        {
            var beyond = value - ParentSize * (anchorMax - anchorMin);
            if (extent == beyond && size == value)
                return;
            extent = beyond;
            Resize(value);
            AskForArranging();
        }
    }

    /// <summary>The width as it is drawn. Setting it to NaN lets the contents decide.</summary>
    public float Width
    {
        get => size.X;
        set => SetLength(axis: 0, value);
    }

    /// <summary>The height as it is drawn. Setting it to NaN lets the contents decide.</summary>
    public float Height
    {
        get => size.Y;
        set => SetLength(axis: 1, value);
    }

    /// <summary>The box's share of the room that is left in a column or row; 0 takes only what it needs.</summary>
    public float Grow
    {
        get => grow;
        set
        {
            grow = value;
            AskForArranging();
        }
    }

    /// <summary>
    /// Keeps the box smaller than its parent, with a small margin, however much it contains. Its growing children then
    /// shrink.
    /// </summary>
    public bool StaysInside { get; set; }

    /// <summary>
    /// Lets the box follow its anchors even if its siblings stand in a line, such as a badge on a row or a panel's
    /// frame.
    /// </summary>
    public bool IsFloating
    {
        get => isFloating;
        set
        {
            isFloating = value;
            AskForArranging();
        }
    }

    /// <summary>The lower left corner in the box's own coordinates.</summary>
    public Vector2 Corner => -pivot * size;

    /// <summary>The middle of the box in the scene.</summary>
    public Vector2 SceneMiddle => ToScene(Corner + size / 2);

    /// <summary>Changes the pivot without moving the visible edges.</summary>
    public void SetPivot(Vector2 newPivot)
    {
        LocalPosition += (newPivot - pivot) * size;
        anchorPoint += (newPivot - pivot) * (anchorMax - anchorMin) * ParentSize;
        pivot = newPivot;
    }

    /// <summary>Moves the left edge to this distance from the left anchor; the right edge stays.</summary>
    public void SetLeft(float distance) => SetEdges(0, distance, null);

    public void SetBottom(float distance) => SetEdges(1, distance, null);

    public void SetRight(float distance) => SetEdges(0, null, -distance);

    public void SetTop(float distance) => SetEdges(1, null, -distance);

    /// <summary>Sets the size relative to the distance between the anchors; NaN where the contents decide.</summary>
    internal void SetExtent(Vector2 beyondAnchors, Vector2 place)
    {
        extent = beyondAnchors;
        AnchoredPosition = place;
        AskForArranging();
    }

    protected override void OnChildrenChanged() => AskForArranging();

    protected override void OnParentChanged(bool keptScenePlace)
    {
        if (keptScenePlace)
            anchorPoint = FindAnchorPoint();
    }

    // ---- Arranging

    /// <summary>
    /// Reports that the contents or the layout settings have changed. The layout is updated before the next drawing or
    /// touch.
    /// </summary>
    protected void AskForArranging()
    {
        var place = this;
        do
        {
            place.needsArranging = true;
            place = place.Parent as Box;
        } while (place is { needsArranging: false });
    }

    /// <summary>Marks the layout of this box and of everything in it as outdated.</summary>
    protected void ArrangeAnew()
    {
        needsArranging = true;
        for (var i = 0; i < Children.Count; i++)
            (Children[i] as Box)?.ArrangeAnew();
    }

    /// <summary>
    /// Updates the layout of everything below at once, for code that needs places or sizes before the next drawing.
    /// </summary>
    public void ArrangeNow()
    {
        if (!needsArranging)
            return;
        needsArranging = false;
        Arrange();
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Box { IsActiveItself: true } child)
                continue;
            if (child.isFloating)
                child.TakeAnchoredPlace();
            child.ArrangeNow();
        }
    }

    /// <summary>Returns the size that the box wants, if possible no wider than this.</summary>
    public Vector2 Ask(float widest)
    {
        var span = anchorMax - anchorMin;
        if (span == Vector2.Zero && !float.IsNaN(extent.X) && !float.IsNaN(extent.Y))
            return extent;
        var rim = Vector2.Max(-Fixed(extent), Vector2.Zero);
        var room =
            span.X > 0 ? widest * span.X - rim.X
            : float.IsNaN(extent.X) ? widest
            : extent.X;
        var wanted = AskContents(room);
        return new Vector2(Along(axis: 0), Along(axis: 1));

        // A box that is stretched wants a parent that is large enough for it.
        float Along(int axis) =>
            span[axis] > 0 ? (wanted[axis] + rim[axis]) / span[axis]
            : float.IsNaN(extent[axis]) ? wanted[axis]
            : extent[axis];
    }

    /// <summary>Returns the size that the contents need when the size isn't fixed.</summary>
    protected virtual Vector2 AskContents(float widest)
    {
        var largest = Vector2.Zero;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Box { IsActiveItself: true, isFloating: false } child)
                largest = Vector2.Max(largest, child.Ask(widest));
        return largest;
    }

    /// <summary>Whether the box looks right at any size that a layout gives it.</summary>
    protected virtual bool CanStretch => true;

    /// <param name="axis">0 for the width, 1 for the height.</param>
    internal bool Stretches(int axis) => CanStretch && float.IsNaN(extent[axis]);

    /// <summary>Places the children in this rectangle. Floating children follow their anchors instead.</summary>
    protected virtual void Arrange()
    {
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Box { IsActiveItself: true, isFloating: false } child)
                child.TakeAnchoredPlace();
    }

    /// <summary>For layouts: sets a child's rectangle, measured from this box's lower left corner.</summary>
    protected void Place(Box child, Vector2 corner, Vector2 childSize)
    {
        child.Resize(childSize);
        child.MoveAnchorPoint(Corner + corner + child.pivot * childSize);
    }

    protected internal virtual void OnResized() { }

    void TakeAnchoredPlace()
    {
        var span = anchorMax - anchorMin;
        var room = ParentSize;
        var wanted = span.X > 0 && span.Y > 0 ? Vector2.Zero : Ask(room.X);
        if (StaysInside)
            wanted = Vector2.Min(wanted, room - new Vector2(InsideMargin * 2));
        var stretched = room * span + Fixed(extent);
        Resize(new Vector2(span.X > 0 ? stretched.X : wanted.X, span.Y > 0 ? stretched.Y : wanted.Y));
        MoveAnchorPoint(FindAnchorPoint());
    }

    /// <summary>Moves the anchor point. A box that stands away from its anchors keeps its distance.</summary>
    void MoveAnchorPoint(Vector2 point)
    {
        if (point == anchorPoint)
            return;
        var distance = AnchoredPosition;
        anchorPoint = point;
        AnchoredPosition = distance;
    }

    Vector2 FindAnchorPoint() =>
        Parent is Box parent
            ? parent.Corner + parent.size * (anchorMin + (anchorMax - anchorMin) * pivot)
            : Vector2.Zero;

    void Resize(Vector2 newSize)
    {
        if (newSize == size)
            return;
        size = newSize;
        needsArranging = true;
        OnResized();
    }

    /// <param name="axis">0 for the width, 1 for the height.</param>
    void SetLength(int axis, float length)
    {
        extent[axis] = length - ParentSize[axis] * (anchorMax[axis] - anchorMin[axis]);
        if (!float.IsNaN(length))
        {
            var newSize = size;
            newSize[axis] = length;
            Resize(newSize);
        }
        AskForArranging();
    }

    /// <param name="axis">0 for left and right, 1 for bottom and top.</param>
    void SetEdges(int axis, float? lower, float? upper)
    {
        var between = (ParentSize * (anchorMax - anchorMin))[axis];
        var position = AnchoredPosition;
        var newSize = size;
        var lowerNow = position[axis] - pivot[axis] * (size[axis] - between);
        var (start, end) = (lower ?? lowerNow, upper ?? lowerNow + size[axis] - between);
        extent[axis] = end - start;
        position[axis] = start + pivot[axis] * extent[axis];
        newSize[axis] = between + extent[axis];
        AnchoredPosition = position;
        Resize(newSize);
        AskForArranging();
    }

    static Vector2 Fixed(Vector2 extent) =>
        new(float.IsNaN(extent.X) ? 0 : extent.X, float.IsNaN(extent.Y) ? 0 : extent.Y);

    Vector2 ParentSize => (Parent as Box)?.size ?? Vector2.Zero;
}
