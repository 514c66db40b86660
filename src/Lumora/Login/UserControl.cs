namespace Lumora;

/// <summary>The player who is logged in.</summary>
public static partial class UserControl
{
    /// <summary>Lets the headphones refill with the time that has passed.</summary>
    public static void UpdateHeadphone(bool forced) { }
}
