namespace Velmora.Painter;

static class Program
{
    static int Main() => 0;
}
