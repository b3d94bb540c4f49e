using Velmora.Characters;
using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Hero;

/// <summary>
/// A character who looks like a hero but isn't the player's: the host of a house, or the opponent in a duel. He does
/// what the code tells him; keys, hearts, save and events belong to the player's hero alone.
/// </summary>
[OnGrid(TileCodes.PLAYER_FRIEND, Layer.Above)]
public class Guest : GridThing
{
    const float StepSeconds = 0.2f;
    const float ShadowSeconds = 0.12f;

    /// <summary>Seconds after which a guest who hops touches the ground again.</summary>
    const float LandingSeconds = StepSeconds / 2;

    readonly Action endStep;
    readonly Action wakeUp;
    SceneObject body = null!;
    SceneObject shadow = null!;
    Looks looks = null!;
    Gestures gestures = null!;
    Slumber slumber = null!;
    Mount? mount;
    PlayerEquipment? sword;
    bool isLookingUp;

    public Guest()
    {
        endStep = () => IsMoving = false;
        wakeUp = WakeUp;
    }

    public bool IsMoving { get; private set; }
    public bool IsAsleep { get; private set; }
    public Direction Facing => looks.Facing;

    float SecondsACell => mount is null ? StepSeconds : StepSeconds / mount.playerEquipment.speed;

    /// <summary>Puts a guest into a place.</summary>
    public static T Enter<T>(Location place, Vector2Int cell, T guest)
        where T : Guest
    {
        var thing = place.tilemapObjectsAbove.AddChild("Guest");
        thing.LocalPosition = cell.Centre;
        place.Put(thing.Add(guest), cell);
        return guest;
    }

    protected override void OnCreated()
    {
        body = Object.AddChild("Body");
        gestures = new Gestures(body);
        shadow = gestures.Ground.AddChild("Shadow");
        shadow.Add(new Sprite("hero/shadow"));
        looks = new Looks(body.AddChild("Sprites"));
        slumber = new Slumber(Object, body, looks);
    }

    // ---- Looks

    /// <param name="worn">Clothes, and the animal that the guest rides. Of accessories only a sword is seen.</param>
    public void Dress(PlayerAvatar avatar, params IEnumerable<PlayerEquipment> worn)
    {
        looks.SetAvatar(avatar);
        var pieces = worn.ToLookup(piece => piece.category);
        looks.SetShirt(pieces[PlayerEquipment.Category.Shirt].FirstOrDefault());
        looks.SetPants(pieces[PlayerEquipment.Category.Pants].FirstOrDefault());
        looks.SetShoes(pieces[PlayerEquipment.Category.Shoes].FirstOrDefault());
        sword = PlayerEquipment.Sword([.. pieces[PlayerEquipment.Category.Accessory]]);
        looks.SetSword(sword);
        Ride(pieces[PlayerEquipment.Category.Mount].FirstOrDefault());
        looks.StandStill();
        UpdateDepth(currentPosIndex.y);
    }

    void Ride(PlayerEquipment? animal)
    {
        mount?.Object.Destroy();
        mount = animal is null ? null : Mount.Show(animal, gestures.Ground, looks.Facing, () => IsMoving);
        looks.Sit(mount is not null, seconds: 0);
        shadow.LocalPosition = new Vector2(0, mount is null ? 0 : Looks.SeatHeight);
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        var order = Extensions.GetSortingOrder(row);
        shadow.Get<Sprite>()!.Order = order + 4;
        looks.SetOrder(order);
        mount?.UpdateSortinOrder(order);
    }

    // ---- Movements

    /// <summary>Steps to the next cell, or runs into what stands there.</summary>
    /// <returns>Whether the guest steps there.</returns>
    public virtual bool Step(Direction towards)
    {
        if (IsMoving || IsAsleep || towards == Direction.None)
            return false;
        var target = currentPosIndex + towards;
        if (!Grid.AboveFloorIsTotallyEmpty(target))
        {
            Bump(towards);
            return false;
        }
        Face(towards);
        Hop();
        IsMoving = true;
        Grid.ChangeObjectPosition(currentPosIndex, target, TileCodes.PLAYER_FRIEND, Object);
        currentPosIndex = target;
        Object.MoveLocalTo(target.Centre, SecondsACell).Ease(Ease.Linear).OnDone(endStep);
        UpdateDepth(target.y);
        return true;
    }

    /// <summary>Bumps into something firm.</summary>
    public void Bump(Direction towards)
    {
        Touch(towards);
        Game.Mixer.Play("player_hitWall", at: Object.Position);
    }

    /// <summary>Bumps into something that has a sound of its own.</summary>
    protected void Touch(Direction towards)
    {
        Face(towards);
        gestures.Bump(towards);
        Hop();
    }

    /// <summary>Shows a blow at whatever stands there. Its effect is up to the caller.</summary>
    public void Strike(Direction towards)
    {
        Face(towards);
        gestures.Lunge(towards, StepSeconds);
        Hop();
        ShowBlow(Object.Position + towards.ToVector2(), towards.ToVector2());
        Game.Mixer.Play(Weapon.SoundOf(sword), at: Object.Position);
    }

    internal void ShowBlow(Vector2 place, Vector2 way) => looks.Strike(sword, place, way);

    public void Sleep(float seconds)
    {
        CancelCall(wakeUp);
        Call(wakeUp, seconds);
        if (IsAsleep)
            return;
        IsAsleep = true;
        slumber.Begin(currentPosIndex.y);
    }

    public void Face(Direction towards)
    {
        looks.Face(towards);
        mount?.TryRotate(towards);
    }

    /// <summary>Stops a hero who bumps into the guest. The guest doesn't react.</summary>
    protected internal override Answer Meet(Player hero, Direction towards) => hero.RunInto(towards);

    void WakeUp()
    {
        IsAsleep = false;
        slumber.WakeUp();
    }

    /// <summary>Lets the guest crouch and look up at something that comes down on him, or stand as before.</summary>
    protected void LookUp(bool isSomethingThere)
    {
        if (isSomethingThere == isLookingUp)
            return;
        isLookingUp = isSomethingThere;
        Face(isLookingUp ? Direction.Up : Direction.Down);
        looks.StandStill();
        gestures.Settle(Vector2.Zero, isLow: isLookingUp);
    }

    /// <summary>Hops as high as the guest can.</summary>
    protected void Leap()
    {
        gestures.Leap();
        TakeOff();
    }

    protected void Hop()
    {
        if (mount is not null)
            return;
        TakeOff();
        Game.Mixer.Play("player_step", at: Object.Position, delay: LandingSeconds);
    }

    void TakeOff()
    {
        looks.Hop(speed: 1);
        shadow.KillTweens();
        shadow.LocalScale = Vector2.One;
        shadow.ScaleTo(0.6f, ShadowSeconds).Repeat(Loop.Yoyo, 2);
        Game.Mixer.Play("player_step_jump", at: Object.Position);
    }
}
