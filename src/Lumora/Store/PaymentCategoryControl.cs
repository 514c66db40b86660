namespace Lumora;

/// <summary>What the shop sells for which currency.</summary>
public static class PaymentCategoryControl
{
    public static class PaymentCash
    {
        /// <summary>What things are paid with.</summary>
        public enum TYPE
        {
            Diamond,
            RhythmPoint,
            Headphone,
            VexaCoin,
            ArenaCoin,
            Mic,
            NONE,
        }
    }
}
