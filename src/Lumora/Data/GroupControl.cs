using TYPE = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo.TYPE;

namespace Lumora;

/// <summary>The catalogue of artist groups: those that come with the program until the table of the login takes their place.</summary>
public abstract class GroupControl : Catalogue<int, GroupData, GroupControl.Data>
{
    /// <summary>One group as every screen reads it.</summary>
    public sealed class Data(GroupData model) : IEntry<GroupData, Data>
    {
        public static Data Of(GroupData row) => new(row);

        public int Code => model.code32;

        public string Name => LocaleControl.GetName(model.localeName, model.name);

        /// <summary>The members in the order of their places in a deck.</summary>
        public ArtistControl.Data[] ArtistList { get; } = [.. ArtistControl.Map.Values.Where(artist => artist.GroupCode == model.code32).OrderBy(static artist => artist.Index)];

        public int MemberCount => ArtistList.Length;
    }

    /// <summary>Text codes of the names of built-in groups: this and the group's code.</summary>
    internal const int Names = 11_000_000;

    public static void SetBuiltIn()
    {
        Close();
        AssetControl.OpenStorage<int, GroupData>(
            BuiltInData.Table("Data/tutorial_group_builtin", 2, new("code", TYPE.Plain), new("localeName", TYPE.Plain)),
            static row => row.code32);
        Storage<int, GroupData>.AddArray([.. BandInfo.ReadAll().Select(static band => new GroupData { code32 = band.Code, localeName = Names + band.Code, name = band.Name })], static row => row.code32);
    }
}
