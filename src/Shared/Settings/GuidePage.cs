namespace Lumora;

/// <summary>A page of the guide.</summary>
public sealed class GuidePage
{
    /// <summary>Numbered things in the picture, of which the text speaks.</summary>
    public sealed class Mark
    {
        /// <summary>Where the number stands, in pixels from the picture's upper left corner.</summary>
        public int x, y;

        /// <summary>The end of a line to what it means; 0,0 for none.</summary>
        public int toX, toY;

        /// <summary>The code of what it is called; 0 for a number alone.</summary>
        public int name;
    }

    /// <summary>The picture's address.</summary>
    public string image = "";

    /// <summary>The code of its text.</summary>
    public long description;
    public Mark[] marks = [];
}
