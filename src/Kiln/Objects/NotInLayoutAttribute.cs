namespace Kiln;

/// <summary>Keeps a public field out of layouts and clones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotInLayoutAttribute : Attribute;
