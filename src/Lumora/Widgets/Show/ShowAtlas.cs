/*
 * Writes each picture as a small SVG text and hands it to AddSvg under a name. AddPictures is
 * where all of them are listed; Note and Bar write the two kinds that come in six frames, named
 * with the frame's number. Where the viewBox differs from the size given, it is twice as large, so
 * a unit there is half a pixel.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The pictures of the scene that shows the widget kit.</summary>
public sealed class ShowAtlas : DrawnAtlas
{
    /// <summary>
    /// Each character becomes a picture whose name is the character itself.
    /// </summary>
    private const string Symbols = "0123456789,+-";

    protected override void AddPictures()
    {
        // The comma has half the width both in its size, 10 for 20, and in its viewBox, 20 for 40,
        // which keeps it at the scale of the digits.
        foreach (char symbol in Symbols)
            AddSvg(symbol.ToString(), symbol == ',' ? 10 : 20, 32, $"""
                <svg viewBox="0 0 {(symbol == ',' ? 20 : 40)} 64">
                  <text x="{(symbol == ',' ? 10 : 20)}" y="52" text-anchor="middle" font-family="Noto Sans CJK JP" font-weight="700" font-size="56"
                    fill="#FFF">{symbol}</text>
                </svg>
                """);

        // The f matters: in whole numbers frame / 6 is 0, and all six frames would glow alike. As
        // it is, glow falls from 1 to about 0.17.
        for (int frame = 0; frame < 6; frame++)
            AddSvg($"note {frame}", 72, 40, Note(glow: 1 - frame / 6f));
        AddSvg("ribbon", 32, 32, """
            <svg viewBox="0 0 32 32">
              <rect width="32" height="32" fill="#35E0FF" opacity=".5"/><path d="M1 0V32M31 0V32" stroke="#FFF" stroke-width="2"/>
            </svg>
            """);
        AddSvg("spark", 32, 32, """
            <svg viewBox="0 0 32 32">
              <radialGradient id="g">
                <stop stop-color="#FFF"/><stop offset=".3" stop-color="#FFC94D"/><stop offset="1" stop-color="#FF9A3D" stop-opacity="0"/>
              </radialGradient>
              <circle cx="16" cy="16" r="16" fill="url(#g)"/>
            </svg>
            """);
        // One frame moves the stripes by 8 pixels, which Bar doubles to 16 units. Six frames make
        // 96, the width of one tile, so frame 5 runs on into frame 0 without a jump.
        for (int frame = 0; frame < 6; frame++)
            AddSvg($"bar {frame}", 240, 16, Bar(shift: frame * 8));
        AddSvg("tail", 24, 24, """
            <svg viewBox="0 0 24 24">
              <radialGradient id="g"><stop stop-color="#FFF"/><stop offset="1" stop-color="#FFF" stop-opacity="0"/></radialGradient>
              <circle cx="12" cy="12" r="12" fill="url(#g)"/>
            </svg>
            """);
        // The rounded corner ends at 1 + 11 = 12, so a border of 12 holds the whole curve.
        AddSvg("frame", 32, 32, """
            <svg viewBox="0 0 32 32"><rect x="1" y="1" width="30" height="30" rx="11" fill="#2A2258" stroke="#8E87B8" stroke-width="2"/></svg>
            """, border: 12);
        AddSvg("knob", 32, 32, """<svg viewBox="0 0 32 32"><circle cx="16" cy="16" r="14" fill="#FFF"/></svg>""");
        AddSvg("tick", 32, 32, """
            <svg viewBox="0 0 32 32">
              <path d="M8 17l6 6 11-13" fill="none" stroke="#41D98D" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>
            </svg>
            """);
        AddSvg("star", 32, 32, """<svg viewBox="0 0 32 32"><path d="M16 2l4 9 10 1-7 7 2 10-9-5-9 5 2-10-7-7 10-1z" fill="#FFF"/></svg>""");
    }

    /// <summary>
    /// The invariant culture writes the opacity with a point; a decimal comma would spoil the
    /// attribute. Glow 1 gives 0.5.
    /// </summary>
    private static string Note(float glow) => string.Create(CultureInfo.InvariantCulture, $"""
        <svg viewBox="0 0 144 80">
          <linearGradient id="g" x2="0" y2="1">
            <stop stop-color="#FF9CCB"/><stop offset=".5" stop-color="#FF4F9A"/><stop offset="1" stop-color="#D4267E"/>
          </linearGradient>
          <rect x="4" y="14" width="136" height="52" rx="26" fill="#FF4F9A" opacity="{0.1 + glow * 0.4}"/>
          <rect x="12" y="22" width="120" height="36" rx="18" fill="url(#g)" stroke="#FFF" stroke-width="4"/>
          <path d="M72 28l14 12-14 12-14-12z" fill="#FFF"/>
        </svg>
        """);

    private static string Bar(int shift) => $"""
        <svg viewBox="0 0 480 32">
          <linearGradient id="g"><stop stop-color="#FF9A3D"/><stop offset="1" stop-color="#FFC94D"/></linearGradient>
          <pattern id="p" width="96" height="32" patternUnits="userSpaceOnUse" patternTransform="translate({shift * 2})">
            <path d="M0 32L32 0H64L32 32z" fill="#FFF" opacity=".35"/>
          </pattern>
          <rect width="480" height="32" fill="url(#g)"/><rect width="480" height="32" fill="url(#p)"/>
        </svg>
        """;
}
