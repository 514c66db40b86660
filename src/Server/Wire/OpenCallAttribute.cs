namespace Lumora.Server;

/// <summary>A call that needs no login. All others begin with a player's number and token, which the method doesn't see.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OpenCallAttribute : Attribute;
