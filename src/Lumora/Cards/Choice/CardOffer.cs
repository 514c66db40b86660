namespace Lumora;

/// <summary>Cards of which the player may take one.</summary>
/// <param name="Cards">In the order in which they are shown.</param>
/// <param name="Grade">That of the card as the player gets it.</param>
/// <param name="Level">The same within the grade.</param>
/// <param name="Name">What the offer is called; empty for any card.</param>
/// <param name="Description">What else there is to say about it.</param>
/// <param name="IsTicket">Groups that have cards for other tickets are shown too.</param>
public sealed record CardOffer(
    CardControl.Data[] Cards, CardGrade Grade, int Level = 1, string Name = "", string Description = "", bool IsTicket = false);
