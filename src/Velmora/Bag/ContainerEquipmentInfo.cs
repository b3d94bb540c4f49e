using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// A bubble with an accessory's name and effect, open as long as the player holds the accessory. A finger that slides
/// on reads the next one.
/// </summary>
public sealed class ContainerEquipmentInfo : InfoBubble
{
    /// <summary>The bubble opens when a finger has held an accessory for so long.</summary>
    const float FingerSeconds = 0.1f;

    /// <summary>
    /// The bubble opens when the mouse or a key has held an accessory for so long. An ordinary click lasts longer than
    /// a tap.
    /// </summary>
    const float MouseSeconds = 0.3f;

    /// <summary>The colour of an effect's figures.</summary>
    const string Highlight = "yellow";

    readonly Holding holding;

    public ContainerEquipmentInfo() => holding = Add(new Holding(this));

    /// <summary>Whether the present press has opened the bubble.</summary>
    public bool WasRead { get; private set; }

    public void Show(PlayerEquipment equipment, Widget beside)
    {
        Say(equipment.Name, equipment.ShortDescription(Highlight));
        Open(beside);
    }

    /// <summary>
    /// Describes a piece that the player has just put on, perhaps his first, in full words as in the shop.
    /// </summary>
    public void Tell(PlayerEquipment equipment, Widget beside)
    {
        Say(equipment.Name, equipment.Description(Highlight));
        OpenForAMoment(beside);
    }

    /// <summary>Begins to time a press of a finger or the mouse.</summary>
    internal void Press(EquipmentSlot slot, Finger finger)
    {
        WasRead = false;
        holding.Begin(slot, finger, finger.Id == InputState.MouseFinger ? MouseSeconds : FingerSeconds);
    }

    /// <summary>Begins to time a key that is held. An accessory is chosen only when the key is released.</summary>
    internal void PressByKey(EquipmentSlot slot)
    {
        WasRead = false;
        if (slot.IsReadable)
            holding.Begin(slot, null, MouseSeconds);
        else
            slot.Click();
    }

    internal void Release()
    {
        holding.Enabled = false;
        Hide();
    }

    void Say(string name, string effect)
    {
        Title.Text = name;
        Description.Text = effect;
    }

    /// <summary>Opens the bubble when a press has lasted long enough, and lets it follow the finger.</summary>
    sealed class Holding(ContainerEquipmentInfo info) : Component, IUpdated
    {
        EquipmentSlot? slot;
        Finger? finger;
        double readAt;

        protected override void OnCreated() => Enabled = false;

        /// <summary>Ends the press with its screen. Otherwise it would go on when the screen opens again.</summary>
        protected override void OnDisabled() => Enabled = false;

        public void Begin(EquipmentSlot pressed, Finger? by, float seconds)
        {
            slot = pressed;
            finger = by;
            readAt = Game.Time.Real.Now + seconds;
            Enabled = true;
        }

        public void Update()
        {
            if (slot is null)
                return;
            if (finger is null && !ScreenKeys.Instance.IsSubmitHeld)
            {
                info.Release();
                slot.Click();
            }
            else if (info.WasRead)
                FollowFinger();
            else if (slot.IsReadable && Game.Time.Real.Now >= readAt)
                Read(slot);
        }

        void FollowFinger()
        {
            if (finger is null || slot!.Parent is not { } list)
                return;
            for (var i = 0; i < list.Children.Count; i++)
                if (
                    list.Children[i] is EquipmentSlot { IsReadable: true, IsActive: true } other
                    && other != slot
                    && other.Contains(other.ToLocal(finger.Position))
                )
                {
                    Read(slot = other);
                    return;
                }
        }

        void Read(EquipmentSlot held)
        {
            info.WasRead = true;
            info.Show(held.playerEquipment!, held);
        }
    }
}
