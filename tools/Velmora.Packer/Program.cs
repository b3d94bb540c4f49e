using System.Globalization;

namespace Velmora.Packer;

/// <summary>Packs all pictures onto a few large sheets. Runs whenever the game is built and its art has changed.</summary>
static class Program
{
    static int Main(string[] words)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (words is not [var art, var packed])
        {
            Console.Error.WriteLine("Velmora.Packer FOLDER-OF-SHEETS FOLDER-FOR-THE-PACKED-ONES");
            return 2;
        }
        try
        {
            Book.Read(art).Save(packed);
            return 0;
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 1;
        }
    }
}
