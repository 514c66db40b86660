using System.Collections;
using Lumora.Art;

namespace Lumora;

// The deck: pictures, cards and the order in which they take turns.
public partial class IngameLoadingScene
{
    /// <summary>Those who play the song.</summary>
    private static ArtistControl.Data[] Members
    {
        get
        {
            if (GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Tutorial)
                return [.. ProjectInfo.InGameTutorialInfo.MEMBER_ARR.Select(ArtistControl.Find).OfType<ArtistControl.Data>()];
            return [.. (GameControl.SelectedMusic?.Group?.ArtistList ?? []).OfType<ArtistControl.Data>()];
        }
    }

    private static InventoryControl.GroupItem? Deck => GameControl.SelectedMusic is { } music ? InventoryControl.FindPlayedDeck(music.GroupCode) : null;

    private IEnumerator OnLoadCards()
    {
        Datas.LoadedMissionValue = GameControl.GetScoreToReach(GameControl.SelectedMusic!, GameControl.SelectedDifficult);
        if (Datas.LoadedCardList.Count > 0)
            yield break;
        InventoryControl.GroupItem? deck = Deck;
        Datas.LoadedRaveBonus = deck?.ThemeLevel ?? 0;
        ArtistControl.Data[] members = Members;
        for (int i = 0; i < members.Length; i++)
        {
            Datas.LoadedCardNames.Add(members[i].Name);
            Datas.LoadedCardList.Add(ToIngameCard(deck, i));
            Datas.LoadedCardRandomList.Add(i);
        }
        Datas.LoadedCardRandomList.Shuffle();

        if (Datas.LoadedIngameResources?.IngameAtlas4 is not { } atlas)
            yield break;
        for (int i = 0; i < members.Length; i++)
            Datas.LoadedCardAtlasSprites.Add(atlas.GetSprite(CardAtlas.SpriteName(i)));
        IEnumerator pictures = OnDrawPictures(atlas, [.. members.Select((artist, i) => artist.Look(deck?.CardItemList.ElementAtOrDefault(i)?.Picture ?? 0))]);
        while (pictures.MoveNext())
            yield return null;
    }

    /// <summary>A play card; null for an empty place.</summary>
    private static IngameView.IngameCard? ToIngameCard(InventoryControl.GroupItem? deck, int member) => deck?.CardItemList.ElementAtOrDefault(member) is not { } card ? null : new()
    {
        cardType = deck.IsExistLiveThemeCard(member) && !GameControl.RehearsalModeState ? IngameView.CardType.LiveTheme : IngameView.CardType.Card,
        Grade = (int)card.Grade,
        Level = card.Level,
        Score = card.Score,
        Energy = card.Energy,
        IsRaveBonusEffect = card.Card!.ThemeCode == deck.ThemeCode || (card.Card.ArtistCode == ArtistControl.SpecialArtistCode && ThemeControl.SpecialSetList.Contains(deck.ThemeCode)),
    };

    /// <summary>The pictures are drawn beside the frames; each is put into the atlas when it is ready.</summary>
    private IEnumerator OnDrawPictures(CardAtlas atlas, ArtistLook[] looks)
    {
        Color32[] pixels = atlas.texture!.ReadPixels();
        int done = 0;
        for (int i = 0; i < looks.Length; i++)
        {
            UIAtlas.Sprite place = atlas.GetSprite(CardAtlas.SpriteName(i))!;
            ArtistLook look = looks[i];
            Background.Run(() => CardAtlas.Draw(look), (picture, fault) =>
            {
                done++;
                if (picture is null)
                    DebugX.LogError(fault);
                else
                    Merge(pixels, atlas, place, picture);
            });
        }
        while (done < looks.Length)
        {
            UpdateSubProgress((float)done / looks.Length);
            yield return null;
        }
        atlas.texture.WritePixels(pixels);
    }

    /// <summary>Pixels count from the bottom; a picture smaller than its place leaves the rest of it empty.</summary>
    private static void Merge(Color32[] pixels, CardAtlas atlas, UIAtlas.Sprite place, Texture picture)
    {
        int width = Math.Min((int)place.outer.Width, picture.Width), height = Math.Min((int)place.outer.Height, picture.Height);
        int y = atlas.texture!.Height - (int)place.outer.Y - height;
        ImageMerger.SetPixels32_src32(pixels, atlas.texture.Width, (int)place.outer.X, y, width, height, picture.ReadPixels(), 0, picture.Height - height, picture.Width);
    }
}
