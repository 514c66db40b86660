using System.Globalization;
using System.Reflection;

namespace Kiln;

/// <summary>A call to the player's object at a time of a clip.</summary>
/// <param name="time">Seconds.</param>
/// <param name="method">Name of a public method; every component of the object that has it is called.</param>
/// <param name="value">Its argument, handed over as a number to a method that wants one; null for a method without.</param>
public sealed class AnimationEvent(float time, string method, string? value = null)
{
    private static readonly Dictionary<(Type Owner, string Method, Type? Argument), MethodInvoker?> Methods = [];

    private readonly object? number = int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int parsed) ? parsed : null;

    public float Time { get; } = time;

    public string Method { get; } = method;

    public string? Value { get; } = value;

    /// <summary>False when no component has the method.</summary>
    internal bool Send(SceneObject target)
    {
        bool isKnown = false;
        for (int i = 0; i < target.Components.Count; i++)
        {
            Component component = target.Components[i];
            if (component.IsDestroyed)
                continue;
            try
            {
                isKnown |= TryCall(component);
            }
            catch (Exception fault)
            {
                isKnown = true;
                Log.Error($"{component.GetType().Name}.{Method} on '{component.Name}', called by an animation", fault);
            }
        }
        return isKnown;
    }

    private bool TryCall(Component component)
    {
        Type owner = component.GetType();
        if (Value is null)
        {
            MethodInvoker? plain = Find(owner, null);
            plain?.Invoke(component);
            return plain is not null;
        }
        if (number is not null && Find(owner, typeof(int)) is { } withNumber)
        {
            withNumber.Invoke(component, number);
            return true;
        }
        MethodInvoker? withText = Find(owner, typeof(string));
        withText?.Invoke(component, Value);
        return withText is not null;
    }

    private MethodInvoker? Find(Type owner, Type? argument)
    {
        if (!Methods.TryGetValue((owner, Method, argument), out MethodInvoker? known))
        {
            MethodInfo? method = owner.GetMethod(Method, argument is null ? [] : [argument]);
            Methods[(owner, Method, argument)] = known = method is null ? null : MethodInvoker.Create(method);
        }
        return known;
    }
}
