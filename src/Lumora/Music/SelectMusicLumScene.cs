namespace Lumora;

/// <summary>Drives the choice of a song in the Lumora league.</summary>
public class SelectMusicLumScene : SelectMusicScene;
