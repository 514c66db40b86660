namespace Ext.Kiln3D.UI.Pool;

/// <summary>A pool of images with clips of their own.</summary>
public sealed class AnimatedImagePool : ImagePool;
