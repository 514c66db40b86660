namespace Lumora;

/// <summary>The atlases of the play, drawn while the player looks at the loading screen.</summary>
public class IngameLoadingAsyncResources : Component
{
    /// <summary>The pictures of the deck's cards.</summary>
    public CardAtlas IngameAtlas4 = null!;
}
