namespace Lumora;

/// <summary>The pictures that a player can choose for the profile. None are delivered yet.</summary>
public abstract class ProfileControl : Catalogue<int, ProfileData, ProfileControl.Data>
{
    public sealed class Data(ProfileData model) : IEntry<ProfileData, Data>
    {
        public static Data Of(ProfileData row) => new(row);

        public int Code => model.code32;
    }
}
