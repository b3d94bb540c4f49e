using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// What the card was sent off to draw, one pass after another.
/// <para>
/// Where there is no card, Mesa's llvmpipe draws on threads of the processor. It frees a pass and the lock in it once all
/// threads have told that they are done, even if the last of them has yet to open that lock. On a busy machine it then
/// writes into memory that belongs to somebody else by now, and the game crashes, later and anywhere. So we keep hold of
/// each pass until the next picture is done, when all threads have left it behind.
/// </para>
/// </summary>
sealed unsafe class Passes
{
    const uint DriverName = 0x1f01;
    const uint AllDrawn = 0x9117;

    readonly delegate* unmanaged<void> finish = (delegate* unmanaged<void>)Sdl.GraphicsCall("glFinish");
    readonly delegate* unmanaged<uint, uint, nint> hold;
    readonly delegate* unmanaged<nint, void> free;
    List<nint> held = [];
    List<nint> heldBefore = [];

    public Passes()
    {
        var name = ((delegate* unmanaged<uint, nint>)Sdl.GraphicsCall("glGetString"))(DriverName);
        if (Marshal.PtrToStringUTF8(name)?.StartsWith("llvmpipe", StringComparison.Ordinal) != true)
            return;
        hold = (delegate* unmanaged<uint, uint, nint>)Sdl.GraphicsCall("glFenceSync");
        free = (delegate* unmanaged<nint, void>)Sdl.GraphicsCall("glDeleteSync");
    }

    /// <summary>
    /// Belongs wherever the driver would end a pass by itself: before another target is painted on, and before one is shown.
    /// </summary>
    public void Hold()
    {
        if (hold != null)
            held.Add(hold(AllDrawn, 0));
    }

    /// <summary>
    /// Waits until the card has drawn the last picture. Drivers would let several queue up, each a frame of delay between
    /// a key and what it does.
    /// </summary>
    public void Finish()
    {
        Hold();
        finish();
        foreach (var pass in heldBefore)
            free(pass);
        heldBefore.Clear();
        (held, heldBefore) = (heldBefore, held);
    }
}
