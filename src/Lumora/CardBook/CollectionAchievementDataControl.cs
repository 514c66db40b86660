namespace Lumora;

/// <summary>The goals of the card book. Only their codes are read yet.</summary>
public abstract class CollectionAchievementDataControl : Catalogue<short, CollectionAchievementData, CollectionAchievementDataControl.Data>
{
    public sealed class Data(CollectionAchievementData model) : IEntry<CollectionAchievementData, Data>
    {
        public static Data Of(CollectionAchievementData row) => new(row);

        public short Code => model.code;
    }
}
