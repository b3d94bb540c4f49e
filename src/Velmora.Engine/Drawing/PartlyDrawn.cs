using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>The direction in which a partly shown picture fills up.</summary>
public enum Fill
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>The picture fills up around its middle, starting at the top.</summary>
    Clockwise,
    CounterClockwise,
}

/// <summary>
/// A half-plane that limits a picture: its border goes through one point and faces in a direction. Both are in pixels
/// from the picture's pivot, y up.
/// </summary>
public readonly record struct Side(Vector2 Through, Vector2 Towards);

/// <summary>Draws pictures of which only a part is shown: progress bars, clocks, halves.</summary>
public static class PartlyDrawn
{
    extension(DrawList list)
    {
        /// <summary>
        /// Draws a picture partly, such as a progress bar. The amount goes from 0 (nothing) to 1 (all).
        /// </summary>
        public void AddFilled(Picture picture, Fill fill, float amount, in Matrix3x2 place, int order, in Look look)
        {
            amount = Math.Clamp(amount, 0, 1);
            var stroke = list.FromPivot(picture, place, order, look);
            if (fill >= Fill.Clockwise)
            {
                list.AddPie(picture, fill == Fill.Clockwise ? amount : -amount, stroke);
                return;
            }
            var (least, most) = (Vector2.Zero, picture.Size);
            switch (fill)
            {
                case Fill.FromLeft:
                    most.X *= amount;
                    break;
                case Fill.FromRight:
                    least.X = most.X * (1 - amount);
                    break;
                case Fill.FromTop:
                    most.Y *= amount;
                    break;
                default:
                    least.Y = most.Y * (1 - amount);
                    break;
            }
            list.AddWithin(picture, least, most, stroke);
        }

        /// <summary>Draws the part of a picture that lies on one side of a line.</summary>
        public void AddSide(Picture picture, Side side, in Matrix3x2 place, int order, in Look look)
        {
            var stroke = list.FromPivot(picture, place, order, look);
            var (least, most) = picture.Visible;
            Span<Vector4> shape = stackalloc Vector4[Cutter.MostCorners];
            var towards = new Vector4(side.Towards.X, -side.Towards.Y, 0, 0);
            var through = picture.Pivot + side.Through with { Y = -side.Through.Y };
            var count = Cutter.CutSide(
                [new(least, 0, 0), new(most.X, least.Y, 0, 0), new(most, 0, 0), new(least.X, most.Y, 0, 0)],
                4,
                shape,
                towards,
                Vector4.Dot(new(through, 0, 0), towards)
            );
            list.AddCutOut(picture, shape[..count], stroke);
        }

        /// <summary>
        /// Draws a sector of a picture as triangles from the middle to its edge; a negative share goes anticlockwise.
        /// </summary>
        void AddPie(Picture picture, float share, in Stroke stroke)
        {
            // The triangles end at eighths of a turn, because these hit the corners and the middles of the sides.
            Span<Vector4> shape = stackalloc Vector4[Cutter.MostCorners];
            var (least, most) = picture.Visible;
            var eighths = MathF.Abs(share) * 8;
            for (var from = 0; from < eighths; from++)
            {
                shape[0] = new Vector4(picture.Size / 2, 0, 0);
                shape[1] = Edge(from);
                shape[2] = Edge(MathF.Min(from + 1, eighths));
                var count = Cutter.Cut(shape, 3, least, most);
                list.AddCutOut(picture, shape[..count], stroke);
            }

            Vector4 Edge(float eighth)
            {
                var angle = eighth * MathF.PI / 4;
                var direction = new Vector2(MathF.Sin(angle) * MathF.Sign(share), -MathF.Cos(angle));
                direction /= MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
                return new Vector4((Vector2.One + direction) / 2 * picture.Size, 0, 0);
            }
        }
    }
}
