namespace Kiln;

/// <summary>The colours of a box, as controls exchange them from state to state.</summary>
internal readonly record struct BoxLook(Gradient Fill, Color Border, BoxShadow Shadow, BoxShadow Glow);
