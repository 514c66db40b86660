/*
 * Checks a card as a thing in space: what is seen behind it in perspective, how far it turns under
 * a drag, and which light the stage takes by the hour. The first and last are plain calculations;
 * the drag needs a built scene and frames stepped between its actions.
 */
namespace Lumora.Tests.Cards;

public sealed class LiveCardTest : EngineTest
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 0)]
    [InlineData(-35, 14)]
    public void What_lies_behind_a_card_is_seen_where_the_eye_looks_through_it(float angle, float tilt)
    {
        const float Depth = 120, EyeDistance = 1400;
        Vector2 point = new(150, -200);
        // Flat on, (150, -200) at depth 120 must come back larger by 1520 / 1400, about (162.9,
        // -217.1), to be seen at the same spot.
        Vector2 behind = new Turn { Angle = angle, Tilt = tilt }.LookThrough(point, Depth);
        Assert.Equal(Seen(new(point, 0)).X, Seen(new(behind, Depth)).X, 0.01f);
        Assert.Equal(Seen(new(point, 0)).Y, Seen(new(behind, Depth)).Y, 0.01f);

        // Turned as a thing in space, its right edge and then its upper one away from the eye.
        Vector2 Seen(Vector3 place)
        {
            place = Vector3.Transform(place, Matrix4x4.CreateRotationY(-angle * MathF.PI / 180) * Matrix4x4.CreateRotationX(tilt * MathF.PI / 180));
            return new Vector2(place.X, place.Y) * (EyeDistance / (EyeDistance + place.Z));
        }
    }

    /// <summary>
    /// A starting hour belongs to its own span, so 18 gives 1, and an hour before the first start
    /// wraps to the last span, so 5 gives 1 too.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(7, 0)]
    [InlineData(18, 1)]
    [InlineData(20, 1)]
    public void The_stage_shows_the_light_of_the_hour(int hour, int look) => Assert.Equal(look, SpaceController.IndexAt(hour, [6, 18]));

    [Fact]
    public void A_card_follows_the_finger_only_so_far()
    {
        LiveCard card = Layouts.Create("Scenes/CardDetailScene", null)!.Get<CardDetailView>()!.card;
        card.Rise();
        Step(60);
        Do("drag card 600 0");
        Step(60);
        Assert.InRange(card.Angles.X, 30, 35.01f);
    }
}
