namespace Lumora;

/// <summary>Covers the whole screen with a colour and uncovers it again.</summary>
public class Fade : ManagedComponent
{
    public static bool isActive_ => false;

    public delegate void OnDoneCallback();

    public static void In(Color color, float timeLength, OnDoneCallback? callback, float depth) { }

    public static void Out(Color color, float timeLength, OnDoneCallback? callback, float depth) { }
}
