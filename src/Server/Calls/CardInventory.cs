/*
 * Changes the cards a player owns: it equips, locks, sells and upgrades them, and moves them to
 * other sets. Cards are looked up by their number among the owned ones, and an unknown number is
 * refused. The upgrades first compare the rates the player was shown with those that run, then
 * check target and materials, and only then charge and use anything up. The card that leads is
 * also kept as a copy in the account, which must be brought up to date whenever that card changes.
 */
namespace Lumora.Server.Calls;

/// <summary>The player's cards. No card counts twice in a list.</summary>
public sealed class CardInventory(Call call)
{
    private CardsState Cards => call.Player.Cards;

    private CardInfo? Leader => call.Player.Account.Info.repCardInfo;

    public List<Card> getCardList() => Cards.Owned;

    public void equip(long card) => Equip([card]);

    public void multiEquip(HashSet<long> cards) => Equip(cards);

    public void unequip(long card) => Find(card).isEquip = false;

    public void multiUnequip(HashSet<long> cards)
    {
        foreach (long card in cards)
            Find(card).isEquip = false;
    }

    public void @lock(long card, bool isLock) => Find(card).isLock = isLock;

    public void multiLock(HashSet<long> cards, bool isLock)
    {
        foreach (long card in cards)
            Find(card).isLock = isLock;
    }

    public void sell(long card) => Sell([card]);

    public void sells(HashSet<long> cards) => Sell(cards);

    /// <summary>Raises the level: each material has its own chance, and is used up.</summary>
    public CardIntensify intensify(long card, HashSet<long> materials, double probabilityRate, double priceRate)
    {
        Card target = Find(card);
        UpgradeEvent rates = Check(new(probabilityRate, priceRate));
        // Made into an array at once, so one unfit material refuses the call before anything is
        // charged or used up.
        Card[] used = [.. materials.Select(id => FindMaterial(id, target))];
        if (used.Length == 0 || target.level >= HighestOf(target))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);

        // Taken once for the level at the start; successes on the way do not change the row for
        // the materials that follow.
        CardIntensifyData upgrades = UpgradesOf(target);
        List<int> results = [];
        // The level is looked at again before each material. With five materials and a target two
        // levels below the highest, two successes at the start leave the other three unused and
        // unpaid.
        foreach (Card material in used.TakeWhile(_ => target.level < HighestOf(target)))
        {
            CardData data = DataOf(material);
            // Cards made as material bring their own chance, zero if they have none, and cost
            // nothing. For all others the row of the target and the running event decide.
            double chance = data.material != 0 ? data.intensifyPercentage ?? 0 : rates.Chance(upgrades.Rate(material.grade, material.level));
            call.Charge(PaymentCategory.RHYTHM_POINT, data.material != 0 ? 0 : rates.Price(upgrades.Price(material.grade, material.level)));
            // Removed before the throw, so a failure uses it up as well.
            Cards.Owned.Remove(material);
            // The chance is in percent and counts to the hundredth: 12.5 succeeds when the throw
            // of 10,000 is below 1250.
            bool isSuccess = call.Dice.Throw(10_000) < chance * 100;
            if (isSuccess)
                Raise(target, target.grade, target.level + 1);
            results.Add(isSuccess ? CardIntensify.Success : CardIntensify.Failure);
        }
        Tell(results.Count, results.Count(static it => it == CardIntensify.Success));
        return new() { intensifyResult = [.. results], card = target };
    }

    /// <summary>Raises the grade of a card at its highest level, with another one like it. That always succeeds.</summary>
    public CardIntensify upgrade(long card, long material, double priceRate)
    {
        Card target = Find(card);
        // Only the price rate is compared here, as this upgrade has no chance to show; the rest is
        // taken from the running event and so is equal.
        UpgradeEvent rates = Check(Promotion.Running(call).Upgrades with { PriceRate = priceRate });
        Card used = FindMaterial(material, target);
        // Both cards must be of the same artist, grade and level, and that level the highest of
        // the grade. R is the last grade.
        if (target.grade >= CardGrade.R || target.level < HighestOf(target) || used.grade != target.grade || used.level != target.level
            || DataOf(used).artist != DataOf(target).artist)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
        call.Charge(PaymentCategory.RHYTHM_POINT, rates.Price(UpgradesOf(target).Price(used.grade, used.level)));
        Cards.Owned.Remove(used);
        // The next grade begins again at level 1.
        Raise(target, target.grade + 1, 1);
        Tell(tries: 1, successes: 1);
        return new() { intensifyResult = [CardIntensify.Success], card = target };
    }

    /// <summary>Makes it the artist's card of another set; all else stays.</summary>
    public ExchangeTheme changeTheme(long card)
    {
        Card target = Find(card);
        CardData data = DataOf(target);
        // Leaves out the present set, so the change brings another one, and sets without a
        // percentage above zero, which cannot be drawn.
        Dictionary<int, int> weights = call.World.Rows<ThemeData>().Where(it => it.code32 != data.theme && it.themePercentage > 0)
            .ToDictionary(static it => it.code32, static it => (int)it.themePercentage!);
        CardData[] choice = [.. call.World.Current<CardData>().Where(it => it.material == 0 && it.artist == data.artist && weights.ContainsKey(it.theme))];
        if (data.material != 0 || choice.Length == 0)
            throw new Refusal(ResponseCode.NO_OTHER_SET);
        // Charged only when there is something to draw, so a refusal costs no changer.
        call.Charge(PaymentCategory.THEME_CHANGER, 1);
        target.cardID = call.Dice.Draw(choice, it => weights[it.theme]).code32;
        ShowLeader(target);
        return new() { card = target };
    }

    /// <summary>Each takes the place of the artist's other card.</summary>
    private void Equip(IReadOnlyCollection<long> cards)
    {
        // With two cards of one artist in the list, the later one takes the place of the earlier.
        foreach (Card card in cards.Select(Find))
        {
            CardData data = DataOf(card);
            if (data.material != 0)
                throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
            // One whose set was taken out has no artist, and no place any more.
            foreach (Card other in Cards.Owned.Where(it => it.isEquip && (call.World.Find<CardData>(it.cardID)?.artist ?? data.artist) == data.artist))
                other.isEquip = false;
            card.isEquip = true;
        }
    }

    private void Sell(IReadOnlyCollection<long> cards)
    {
        // The loop goes over the numbers and not over the owned cards, which is why they can be
        // removed within it.
        foreach (Card card in cards.Select(Find))
        {
            CheckFree(card);
            Cards.Owned.Remove(card);
            // The price depends on the grade alone; levels add nothing.
            call.Purse.Add(PaymentCategory.FREE_RHYTHM_POINT, call.World.Find<CardSellData>((int)card.grade)!.price);
        }
    }

    private void Tell(int tries, int successes)
    {
        // Failed tries count too; the second deed is told only if something succeeded.
        call.Did(Deed.UpgradeTried, tries);
        if (successes > 0)
            call.Did(Deed.CardUpgraded, successes);
    }

    private void Raise(Card card, CardGrade grade, int level)
    {
        // A new card is made only to get the values for this grade and level. They are copied
        // over, so the card keeps its number, its lock and its place.
        Card better = new CardPacks(call).Make(card.cardID, grade, (short)level);
        (card.grade, card.level, card.score, card.energy) = (better.grade, better.level, better.score, better.energy);
        ShowLeader(card);
    }

    /// <summary>Others see the card as it is now.</summary>
    private void ShowLeader(Card card)
    {
        // The leader is a separate copy, matched by number. Without this, it would still show the
        // old set, grade and level.
        if (Leader is { } leader && leader.cardObejctID == card.objectID)
            (leader.cardID, leader.cardGrade, leader.cardLevel) = (card.cardID, (int)card.grade, card.level);
    }

    /// <summary>What the player was shown must be what runs.</summary>
    private UpgradeEvent Check(UpgradeEvent shown) => shown == Promotion.Running(call).Upgrades ? shown : throw new Refusal(ResponseCode.UPGRADES_CHANGED);

    private Card FindMaterial(long id, Card target)
    {
        Card card = Find(id);
        CheckFree(card);
        // A card cannot be the material for itself.
        return card != target ? card : throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
    }

    /// <summary>What plays, is locked or leads is neither sold nor used up.</summary>
    private void CheckFree(Card card)
    {
        // Without a leader the last comparison is with null and holds nobody back.
        if (card.isEquip || card.isLock || card.objectID == Leader?.cardObejctID)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
    }

    private Card Find(long id) => Cards.Owned.Find(it => it.objectID == id) ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);

    /// <exception cref="Refusal">Its set was taken out.</exception>
    private CardData DataOf(Card card) => call.World.Find<CardData>(card.cardID) ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);

    /// <summary>
    /// The table needs a row for every grade and level an upgrade can start from, also the highest
    /// level, where the grade is raised.
    /// </summary>
    private CardIntensifyData UpgradesOf(Card card) => call.World.Find<CardIntensifyData>(CardSteps.CodeOf(card.grade, card.level))!;

    private int HighestOf(Card card) => call.World.Value(card.grade == CardGrade.R ? GameConfig.MAX_R_CARD_LEVEL : GameConfig.MAX_CARD_LEVEL);
}
