using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// Keeps the driver's render passes alive until the following picture is done, to avoid a crash. Without a graphics
/// card, Mesa's llvmpipe draws on threads of the processor. It frees a pass, and the lock in it, when all threads have
/// reported that they are done, even if the last of them has yet to release that lock. On a busy machine it then writes
/// into memory that has been reused, and the game crashes later, anywhere. When the following picture is done, all
/// threads have left the pass.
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
    /// Keeps the current pass alive. Call it wherever the driver would end a pass: before switching to another target,
    /// and before showing one.
    /// </summary>
    public void KeepAlive()
    {
        if (hold != null)
            held.Add(hold(AllDrawn, 0));
    }

    /// <summary>
    /// Waits until the card has drawn the last picture. Otherwise drivers queue up several pictures, and each adds a
    /// frame of delay between a key and its effect.
    /// </summary>
    public void Finish()
    {
        KeepAlive();
        finish();
        foreach (var pass in heldBefore)
            free(pass);
        heldBefore.Clear();
        (held, heldBefore) = (heldBefore, held);
    }
}
