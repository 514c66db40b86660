/*
 * Checks the static notification channels, where receivers are kept by key and called in the order
 * they were added. Each pair of type arguments forms a channel with its own receivers. These
 * outlive a test, so Dispose empties both channels used here. The receivers write their name and
 * value into calls, which makes the order of the calls visible.
 */
namespace Lumora.Tests.Core;

public sealed class BroadcastTunnelTest : IDisposable
{
    private readonly List<string> calls = [];

    public void Dispose()
    {
        BroadcastTunnel<string, int>.RemoveAll();
        BroadcastTunnel<string, bool>.RemoveAll();
    }

    private Action<int> Note(string name) => value => calls.Add($"{name}{value}");

    private void Method(int value) => calls.Add($"method{value}");

    [Fact]
    public void Receivers_are_called_in_order_on_their_own_channel_and_key()
    {
        // A key without receivers is passed over silently.
        BroadcastTunnel<string, int>.Notify("k", 0);
        BroadcastTunnel<string, int>.Adds("k", [Note("a"), Method]);
        BroadcastTunnel<string, int>.Add("k", Method);
        BroadcastTunnel<string, int>.Add("K", Note("other"));
        BroadcastTunnel<string, bool>.Add("k", _ => calls.Add("bool"));

        BroadcastTunnel<string, int>.Notify("k", 1);
        Assert.Equal(["a1", "method1", "method1"], calls);

        // Remove finds the receiver by delegate equality, that is by target and method, and takes
        // away one of the two entries; the other still answers below.
        Assert.True(BroadcastTunnel<string, int>.Remove("k", Method));
        Assert.False(BroadcastTunnel<string, int>.Remove("none", Method));
        calls.Clear();
        BroadcastTunnel<string, int>.Notify("k", 2);
        Assert.Equal(["a2", "method2"], calls);

        BroadcastTunnel<string, int>.RemoveAll();
        // Emptying the int channel leaves the bool channel as it was, though both use the key "k".
        BroadcastTunnel<string, bool>.Notify("k", true);
        Assert.Equal("bool", calls[^1]);
    }

    [Fact]
    public void Receivers_may_come_and_go_while_they_are_called()
    {
        // Declared before it is assigned, because the lambda refers to itself in order to remove
        // itself.
        Action<int> once = null!, added = Note("added");
        once = value =>
        {
            calls.Add($"once{value}");
            BroadcastTunnel<string, int>.Remove("k", once);
            BroadcastTunnel<string, int>.Add("k", added);
            if (value == 1)
                BroadcastTunnel<string, int>.Notify("k", 2);
        };
        BroadcastTunnel<string, int>.Adds("k", [Note("a"), once, Note("b"), Note("c")]);

        BroadcastTunnel<string, int>.Notify("k", 1);
        // The inner notification runs to its end before the outer goes on. It already sees the
        // change: once is gone and added is there. The outer keeps to the receivers it began with,
        // so b1 and c1 follow but no added1.
        Assert.Equal(["a1", "once1", "a2", "b2", "c2", "added2", "b1", "c1"], calls);
    }

    [Fact]
    public void A_faulty_receiver_ends_its_notification_only()
    {
        BroadcastTunnel<string, int>.Add("k", value => _ = value == 1 ? throw new InvalidOperationException() : value);
        BroadcastTunnel<string, int>.Add("k", Note("a"));
        // The exception reaches the caller and a is not called for 1. The receivers remain, so the
        // next notification works again.
        Assert.Throws<InvalidOperationException>(() => BroadcastTunnel<string, int>.Notify("k", 1));
        BroadcastTunnel<string, int>.Notify("k", 2);
        Assert.Equal(["a2"], calls);
    }
}
