using SkiaSharp;

namespace Lumora.Studio;

/// <summary>What a movie shows. Its last picture leads to its first.</summary>
public interface IMoving
{
    /// <summary>In the units in which it is drawn.</summary>
    SKSize Size { get; }

    float Seconds { get; }

    /// <param name="turn">0 to 1, from the movie's start to its end.</param>
    void Draw(SKCanvas canvas, float turn);
}
