using System.Reflection;

namespace Lumora;

/// <summary>
/// Calls to components by the name of a method: the sender knows an object and not what is on it. Nobody has to answer.
/// </summary>
public static class Messages
{
    private static readonly Dictionary<(Type Owner, string Method), (MethodInvoker Call, bool TakesArgument)?> Receivers = [];

    /// <summary>Calls the method on all components of the object that have it, with the argument or without.</summary>
    public static void SendMessage(this SceneObject it, string method, object? argument = null)
    {
        for (int i = 0; i < it.Components.Count; i++)
        {
            Component component = it.Components[i];
            if (component.IsDestroyed || Find(component.GetType(), method) is not { } receiver)
                continue;
            try
            {
                if (receiver.TakesArgument)
                    receiver.Call.Invoke(component, argument);
                else
                    receiver.Call.Invoke(component);
            }
            catch (Exception fault)
            {
                Log.Error($"{component.GetType().Name}.{method} on '{it.Name}'", fault);
            }
        }
    }

    /// <summary>The same for the object and all active ones below it.</summary>
    public static void BroadcastMessage(this SceneObject it, string method, object? argument = null)
    {
        if (!it.ActiveInHierarchy)
            return;
        it.SendMessage(method, argument);
        // Whoever hears it may leave or bring others.
        foreach (Node child in it.Node.Children.ToArray())
            child.Object.BroadcastMessage(method, argument);
    }

    private static (MethodInvoker Call, bool TakesArgument)? Find(Type owner, string method)
    {
        if (Receivers.TryGetValue((owner, method), out var known))
            return known;
        MethodInfo? found = null;
        for (Type? at = owner; at is not null && at != typeof(Component) && found is null; at = at.BaseType)
            found = Array.Find(at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly),
                it => it.Name == method && it.GetParameters().Length <= 1);
        return Receivers[(owner, method)] = found is null ? null : (MethodInvoker.Create(found), found.GetParameters().Length == 1);
    }
}
