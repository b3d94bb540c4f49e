using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// Four buttons that draw a path step by step. Players with a keyboard or gamepad see instead which keys do that. While
/// these keys move the frame between buttons, the key that ends this is shown, too.
/// </summary>
sealed class PathCross : Widget
{
    readonly Image cross = new("controls/cross");
    readonly KeyCap sign = new(padding: default);
    readonly KeyCap back = KeyCap.InCorner().At(Anchor.TopLeft, -12, 7);

    public PathCross()
    {
        Add(cross);
        Add(sign);
        sign.Add(back);
        this.Sized(cross.Picture!.Size.X, cross.Picture.Size.Y);
        Released += _ => cross.Picture = Game.Pictures["controls/cross"];
        Add(new Device());
    }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        var way = (ToLocal(finger.Position) - Corner - Size / 2) switch
        {
            var place when MathF.Abs(place.X) > MathF.Abs(place.Y) => (place with { Y = 0 }).ToDirection(),
            var place => (place with { X = 0 }).ToDirection(),
        };
        cross.Picture = Game.Pictures[$"controls/cross-{way.PictureName()}"];
        AudioManager.Instance.PlayClick();
        WorkshopManager.Instance.Bench.Selected?.AddPath(way);
    }

    sealed class Device : Component, IUpdated
    {
        public void Update()
        {
            var path = (PathCross)Object;
            path.cross.IsActiveItself = !Game.Input.IsByKeys;
            path.sign.IsActiveItself = Game.Input.IsByKeys;
            path.sign.Face = Game.Input.Device == InputDevice.Pad ? "steering/cross" : "steering/arrows";
            path.back.Face = ScreenKeys.Instance.CancelFace;
            path.back.IsActiveItself = Game.Canvas.Focus.Current is not null;
        }
    }
}
