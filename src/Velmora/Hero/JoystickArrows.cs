namespace Velmora.Hero;

/// <summary>Four buttons, side by side or as a cross: the one under the finger gives the offset.</summary>
public sealed class JoystickArrows : Component
{
    public float posX;
    public float posY;

    public Vector2 Offset => new(posX, posY);

    /// <summary>The finger comes onto a button. An unknown name changes nothing.</summary>
    public void HoverButton(string direction) =>
        (posX, posY) = direction switch
        {
            "left" => (-1f, 0f),
            "right" => (1f, 0f),
            "up" => (0f, 1f),
            "down" => (0f, -1f),
            "center" => (0f, 0f),
            _ => (posX, posY),
        };

    public void Clear() => HoverButton("center");
}
