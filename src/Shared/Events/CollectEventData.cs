namespace Lumora;

/// <summary>An event in which notes are collected.</summary>
public sealed class CollectEventData : IAsset64;
