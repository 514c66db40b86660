using System.Globalization;
using System.Reflection;

namespace Kiln;

/// <summary>A method that a layout names, "OnTab" or "OnTab(2)", found on the components above the one that calls it.</summary>
internal sealed class LayoutCall
{
    private readonly Component receiver;
    private readonly MethodInfo method;
    private readonly object? written;

    private LayoutCall(Component receiver, MethodInfo method, object? written)
    {
        this.receiver = receiver;
        this.method = method;
        this.written = written;
    }

    /// <summary>Null for an empty text, and with a line in the log for a method that is nowhere.</summary>
    /// <param name="caller">The component whose event it is.</param>
    /// <param name="text">What the layout wrote.</param>
    /// <param name="news">Type of the value that the event brings, if it brings one.</param>
    public static LayoutCall? Find(Component caller, string text, Type? news = null)
    {
        if (text == "")
            return null;
        int open = text.IndexOf('(');
        string name = open < 0 ? text : text[..open].Trim();
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        string? written = open < 0 ? null : text[(open + 1)..].TrimEnd(' ', ')').Trim(' ', '"', '\'');
        for (Node? at = caller.Node; at is not null; at = at.Parent)
            foreach (Component component in at.Object.Components)
                for (Type? type = component.GetType(); type != typeof(Component); type = type!.BaseType)
                    foreach (MethodInfo method in type!.GetMethods(Own))
                        if (method.Name == name && Accepts(method, written, news, out object? value))
                            return new(component, method, value);
        Log.Error($"'{caller.Name}' calls {text}, which no component on it or above it has");
        return null;
    }

    /// <param name="caller">The component whose event it is.</param>
    /// <param name="value">What happened, for methods that want to know.</param>
    public void Invoke(Component caller, object? value = null)
    {
        if (!receiver.IsAlive())
            return;
        ParameterInfo[] wanted = method.GetParameters();
        object?[] arguments = wanted.Length == 0 ? []
            : [written ?? (wanted[0].ParameterType == typeof(SceneObject) ? caller.Object : wanted[0].ParameterType.IsInstanceOfType(caller) ? caller : value)];
        method.Invoke(receiver, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private static bool Accepts(MethodInfo method, string? written, Type? news, out object? value)
    {
        value = null;
        ParameterInfo[] wanted = method.GetParameters();
        if (written is null or "")
            return wanted.Length == 0 || wanted.Length == 1 && (wanted[0].ParameterType == typeof(SceneObject) || wanted[0].ParameterType == news
                || typeof(Component).IsAssignableFrom(wanted[0].ParameterType));
        if (wanted.Length != 1)
            return false;
        Type type = wanted[0].ParameterType;
        try
        {
            value = type.IsEnum ? Enum.Parse(type, written, ignoreCase: true) : Convert.ChangeType(written, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception fault) when (fault is FormatException or InvalidCastException or ArgumentException or OverflowException)
        {
            return false;
        }
    }
}
