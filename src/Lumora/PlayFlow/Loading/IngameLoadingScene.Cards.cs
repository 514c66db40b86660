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
        IEnumerator pictures = OnDrawPictures(atlas, [.. members.Select((artist, i) => artist.Look(PictureOf(deck, i)))]);
        while (pictures.MoveNext())
            yield return null;
    }

    /// <summary>What stands on the cards, and the picture behind the song.</summary>
    private IEnumerator OnLoadDeckPictures()
    {
        if (Datas.LoadedGrades.Count > 0 || Deck is not { } deck)
            yield break;
        for (int i = 0; i < deck.CardItemList.Length; i++)
        {
            InventoryControl.CardItem? card = deck.CardItemList[i];
            Datas.LoadedGrades.Add(Load(card?.Card?.ThemeType?.GetGradeImagePath(card.Grade, ThemeTypeControl.TYPE.Small)));
            Datas.LoadedSignatures.Add(Load(ThemeCardOf(deck, i)?.LiveThemeCard.LiveThemeSignSmallImage));
        }
        if (!GameControl.RehearsalModeState)
            Datas.LoadedBackground = Load(LiveThemeCardDataControl.Find(deck.BackgroundLiveThemeCardCode)?.ArtistBgImage);
        while (Datas.Pictures.Any(static it => it is { Value.IsDone: false }))
            yield return null;

        static WWWFile.Result? Load(WWWFile.DownloadPath? path) => path is { HasAddress: true } ? WWWManaged.GetCdnTexture(path, null) : null;
    }

    /// <summary>The card of a live theme that is seen in the place of the member's own; a rehearsal shows none.</summary>
    private static LiveThemeControl.ThemeCardItem? ThemeCardOf(InventoryControl.GroupItem? deck, int member) =>
        GameControl.RehearsalModeState ? null : deck?.GetLiveThemeCard(member);

    /// <summary>The number of the picture that the member has there; 0 is the one without a card.</summary>
    private static int PictureOf(InventoryControl.GroupItem? deck, int member) => ThemeCardOf(deck, member) is { } theme
        ? LiveThemeData.PictureOf(theme.LiveThemeCard.LiveThemeID)
        : deck?.CardItemList.ElementAtOrDefault(member)?.Picture ?? 0;

    /// <summary>A play card; null for an empty place. That of a live theme is worth what the ordinary one behind it is.</summary>
    private static IngameView.IngameCard? ToIngameCard(InventoryControl.GroupItem? deck, int member)
    {
        LiveThemeControl.ThemeCardItem? theme = ThemeCardOf(deck, member);
        InventoryControl.CardItem? card = deck?.CardItemList.ElementAtOrDefault(member);
        return theme is null && card is null ? null : new()
        {
            cardType = theme is null ? IngameView.CardType.Card : IngameView.CardType.LiveTheme,
            isSignature = theme is { LiveThemeCard.IsLiveThemeSign: true },
            Grade = (int)(card?.Grade ?? CardGrade.C),
            Level = card?.Level ?? 0,
            Score = card?.Score ?? 0,
            Energy = card?.Energy ?? 0,
            IsRaveBonusEffect = card is not null
                && (card.Card!.ThemeCode == deck!.ThemeCode
                    || (card.Card.ArtistCode == ArtistControl.SpecialArtistCode && ThemeControl.SpecialSetList.Contains(deck.ThemeCode))),
        };
    }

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
        ImageMerger.SetPixels32_src32(pixels, atlas.texture.Width, (int)place.outer.X, y, width, height, picture.ReadPixels(), 0, picture.Height - height,
            picture.Width);
    }
}
