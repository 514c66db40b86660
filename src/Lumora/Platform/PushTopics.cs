namespace Lumora;

/// <summary>Messages about a topic, which a service would send to the device. There is none.</summary>
public static class PushTopics
{
    public static void SubscribeTopic(string topic, Action<bool>? callback)
    {
        Log.Info($"Nobody sends messages about {topic}");
        callback?.Invoke(false);
    }
}
