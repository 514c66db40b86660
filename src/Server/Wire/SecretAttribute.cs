namespace Lumora.Server;

/// <summary>A password or token, which no log shows.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class SecretAttribute : Attribute;
