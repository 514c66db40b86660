using Lumora.Art;
using TYPE = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo.TYPE;

namespace Lumora;

/// <summary>The artist catalogue: those who come with the program until the table of the login takes their place.</summary>
public abstract class ArtistControl : Catalogue<int, ArtistData, ArtistControl.Data>
{
    /// <summary>One artist as every screen reads it.</summary>
    public sealed class Data(ArtistData model) : IEntry<ArtistData, Data>
    {
        public static Data Of(ArtistData row) => new(row);

        public int Code => model.code32;

        public string Name => LocaleControl.GetName(model.localeName, model.name);

        public int GroupCode => model.group;

        public short Index => model.index;

        /// <summary>What the artist looks like on the picture of that number; 0 is the one without a card.</summary>
        public ArtistLook Look(int picture) => ArtistLook.Of(Code, picture);
    }

    /// <summary>Artist codes of a built-in group: its own code, then the number of the member.</summary>
    private const int CodesOfGroup = 1000;

    /// <summary>Text codes of their names: this and the artist's code.</summary>
    private const int Names = 12_000_000;

    public static void SetBuiltIn()
    {
        AssetControl.OpenStorage<int, ArtistData>(
            BuiltInData.Table("Data/tutorial_artist_builtin", 2, new("code", TYPE.Plain), new("emptyImageSmall", TYPE.String)),
            static row => row.code32);
        foreach (ArtistData row in Storage<int, ArtistData>.Values)
            (row.group, row.index) = (row.code32 / CodesOfGroup, (short)(row.code32 % CodesOfGroup));
        Storage<int, ArtistData>.AddArray([.. BandInfo.ReadAll().SelectMany(ToRows)], static row => row.code32);

        Open();
        GroupControl.Open();
    }

    private static IEnumerable<ArtistData> ToRows(BandInfo band) =>
        band.Members.Select((name, index) => new ArtistData
        {
            code32 = band.Code * CodesOfGroup + index,
            group = band.Code,
            index = (short)index,
            localeName = Names + band.Code * CodesOfGroup + index,
            name = name,
        });
}
