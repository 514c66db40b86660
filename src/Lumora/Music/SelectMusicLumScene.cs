namespace Lumora;

/// <summary>Drives the choice of a song in the Lumora league. It has no screen yet.</summary>
public class SelectMusicLumScene : Scene;
