using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>The vertex and index buffers that hold the corners of a list's quads on the graphics card.</summary>
sealed class QuadBuffer(GraphicsDevice device) : IDisposable
{
    const int FewestQuads = 2048;

    static readonly VertexDeclaration declaration = new(
        new VertexElement(0, VertexElementFormat.Vector4, VertexElementUsage.Position, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1)
    );

    DynamicVertexBuffer? corners;
    IndexBuffer? indices;

    public void Fill(Quads quads)
    {
        if (corners is null || corners.VertexCount < quads.Count * 4)
            Grow(Math.Max(FewestQuads, quads.Sorted.Length / 4));
        corners!.SetData(quads.Sorted, 0, quads.Count * 4, SetDataOptions.Discard);
    }

    /// <summary>Makes the card draw from this buffer.</summary>
    public void Bind()
    {
        device.SetVertexBuffer(corners);
        device.Indices = indices;
    }

    public void Draw(int firstQuad, int count)
    {
        if (count > 0)
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, firstQuad * 6, count * 2);
    }

    public void Dispose()
    {
        corners?.Dispose();
        indices?.Dispose();
    }

    void Grow(int quads)
    {
        Dispose();
        corners = new DynamicVertexBuffer(device, declaration, quads * 4, BufferUsage.WriteOnly);
        indices = new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, quads * 6, BufferUsage.WriteOnly);
        var all = new int[quads * 6];
        ReadOnlySpan<int> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < all.Length; i++)
            all[i] = i / 6 * 4 + quad[i % 6];
        indices.SetData(all);
    }
}
