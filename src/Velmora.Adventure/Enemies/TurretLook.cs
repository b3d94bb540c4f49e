namespace Velmora.Enemies;

/// <summary>
/// What a turret looks like: it has a picture for each side and each pose. When it turns, it tips over to its new side
/// and settles from there.
/// </summary>
sealed class TurretLook
{
    public enum Pose
    {
        Rest,
        WindUp,
        Shot,
        Hurt,
        Dizzy,
        Dead,
    }

    const float TurnSeconds = 0.15f;
    const float TiltDegrees = 45;

    /// <summary>Time from a blow until the turret's head spins.</summary>
    const float HurtSeconds = 0.25f;

    /// <summary>
    /// What follows the side in the name of a pose's picture, as in "left-windup", in the order of the poses.
    /// </summary>
    static readonly string[] suffixes = ["", "-windup", "-shot", "-hurt", "-dizzy", "-dead"];

    readonly Enemy turret;
    readonly Sprite sprite;
    readonly Picture[,] pictures = new Picture[4, suffixes.Length];

    /// <summary>Whether the same pictures serve for left and right.</summary>
    readonly bool isMirrored;
    readonly Action settle;
    readonly Action daze;
    Pose pose;
    float tilt;

    /// <param name="art">The sheet with the turret's pictures.</param>
    public TurretLook(Enemy turret, Sprite sprite, string art)
    {
        this.turret = turret;
        this.sprite = sprite;
        settle = Settle;
        daze = Daze;
        var all = turret.Game.Pictures;
        isMirrored = !all.Has($"{art}/left");
        for (var side = Direction.Left; side <= Direction.Down; side++)
        {
            var view = side.IsHorizontal() && isMirrored ? "side" : side.PictureName();
            for (var i = 0; i < suffixes.Length; i++)
            {
                var name = $"{art}/{view}{suffixes[i]}";
                pictures[(int)side, i] = all[all.Has(name) ? name : $"{art}/{view}"];
            }
        }
    }

    /// <summary>The side to which the turret looks, or is just turning.</summary>
    public Direction Side { get; private set; }

    /// <summary>Turns the turret at once.</summary>
    public void Face(Direction side)
    {
        Side = side;
        Show(Pose.Rest);
    }

    /// <summary>
    /// Tips the turret over to its new side, changes its picture and lets it settle from the other side.
    /// </summary>
    public void TurnTo(Direction side)
    {
        tilt = TiltDegrees * Side.LeanTo(side);
        Side = side;
        turret.body.TurnTo(tilt, TurnSeconds).Ease(Ease.InBack);
        turret.CancelCall(settle);
        turret.Call(settle, TurnSeconds);
    }

    void Settle()
    {
        Show(pose);
        turret.body.LocalRotation = -tilt;
        turret.body.TurnTo(0, TurnSeconds).Ease(Ease.OutBack);
    }

    public void Show(Pose newPose)
    {
        pose = newPose;
        sprite.Picture = pictures[(int)Side, (int)pose];
        sprite.IsFlipped = Side == Direction.Left && isMirrored;
    }

    /// <summary>Shows a blow. Then the turret's head spins until it acts again.</summary>
    public void ShowHurt()
    {
        Show(Pose.Hurt);
        turret.CancelCall(daze);
        turret.Call(daze, HurtSeconds);
    }

    void Daze()
    {
        if (pose == Pose.Hurt)
            Show(Pose.Dizzy);
    }
}
