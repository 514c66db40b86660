using System.Globalization;
using System.Text;

namespace Kiln;

/// <summary>Every program opens it first: numbers and dates read and come out alike on all machines, and the console shows every script.</summary>
public static class AppCulture
{
    public static void Open()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Console.OutputEncoding = Encoding.UTF8;
    }
}
