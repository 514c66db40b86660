namespace Lumora;

/// <summary>Cards of which the player may take one.</summary>
/// <param name="Cards">In the order in which they are shown.</param>
/// <param name="Grade">That of the card as the player gets it.</param>
/// <param name="Name">What the offer is called; empty for any card.</param>
/// <param name="Description">What else there is to say about it.</param>
public sealed record CardOffer(CardControl.Data[] Cards, CardGrade Grade, string Name = "", string Description = "");
