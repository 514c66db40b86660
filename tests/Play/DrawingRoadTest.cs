/*
 * Checks that a play leaves one UICamera, which draws the field once.
 */
using Lumora.Tests.PlayFlow;

namespace Lumora.Tests.Play;

public class DrawingRoadTest : PlayRoadTest
{
    [Fact]
    public void The_field_is_drawn_once()
    {
        Play();
        Assert.Single(World.All<UICamera>());
    }
}
