using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Everybody there is, and a page about one of them.</summary>
public static class Roster
{
    /// <summary>Narrower windows have no room for the page: there it is a window of its own.</summary>
    private const float RoomForPage = 1150;

    public static readonly Template Window = new("Roster", () =>
    {
        var page = new Bound<CharacterInstance>(DataHub.Account.ActiveCharacter);
        return Screen(
            new UIRosterWindow { page = page },
            Backdrop(Backdrops.Street, .3f),
            Parts.Bar("Lobby.Characters", Actions.OpenLobby),
            Row(
                Layers(
                    Tabs(
                        new Tab("Roster.All", Cards(page, _ => true)),
                        new Tab("Roster.Humans", Cards(page, it => it.profile.race.IsHumanRace)),
                        new Tab("Roster.Zombies", Cards(page, it => it.profile.race.IsZombieRace))).Fill(),
                    Parts.OwnedCharacters().In(Theme.Note).At(Anchors.TopRight, 4, 12)).Grow(),
                WhenWide(RoomForPage, CharacterPage.Create(page).Sized(624, 612)).Aligned(0, 0)).Spaced(20).Fill(new(24, 84, 24, 0)));
    });

    private static GameObject Cards(Bound<CharacterInstance> page, Predicate<CharacterData> isHere)
    {
        CharacterInstance[] all = [.. Cast.Playable.Where(it => isHere(it)).Select(DataHub.Characters.Get)];
        GameObject cards = Scroll(Grid(140, 226, [.. all.Select(who => Card(new(who), page))]).Spaced(8).Padded(new(0, 16, 0, 24)));
        cards.Add(new PageTurner { page = page, all = all });
        return cards;
    }

    /// <summary>The page is about somebody among the cards.</summary>
    private sealed class PageTurner : Component
    {
        public required Bound<CharacterInstance> page;
        public required CharacterInstance[] all;

        protected override void OnEnable()
        {
            if (page.gameObject.IsActive && !all.Contains(page.Record)) gameObject.GetAbove<UIRosterWindow>()!.Show(all[0]);
        }
    }

    private static GameObject Card(Bound<CharacterInstance> it, Bound<CharacterInstance> page)
    {
        CharacterData who = it.Record!.Data;
        bool isHuman = who.profile.race.IsHumanRace;
        var me = new Bound<AccountInstance>(DataHub.Account);
        GameObject card = PortraitCard(
            RecordPictures.Bust(it), new LocalizedBinding(who.decoration.nameKey)!, isHuman,
            it.To(it => !it.IsUnlocked), page.To(it => it.ID == who.ID), Actions.ShowInRoster,
            When(it.To(it => it.IsUnlocked), isUnlocked => isUnlocked ? Progress(it, isHuman) : Invitation(who)).Grow());
        card.Add(it);
        While(me.To(it => it.ActiveCharacter.ID == who.ID), Badge(new LocalizedBinding("Roster.Active")!, Theme.AmberFace, Theme.Ink))
            .At(Anchors.Top, 0, -10).SetParent(card, keepPlace: false);
        Badge(Parts.NewsOf(it.Record)).OnCorner().SetParent(card, keepPlace: false);
        card.Passes(Passage.Window, stagger: .03f);
        return me.Record!.ActiveCharacter == it.Record ? card.First() : card;
    }

    private static GameObject Progress(Bound<CharacterInstance> it, bool isHuman) => Column(
        Row(
            Counters.CharacterLevelCounter(it).In(Theme.Bold(14)).Grow(),
            Counters.CharacterGradeCounter(it).In(Theme.Bold(14, Theme.Gold))),
        Bar(it.To(it => it.RankPercent), isHuman ? Theme.HumanBar : Theme.ZombieBar).Sized(0, 8)).Spaced(3).Grow();

    private static GameObject Invitation(CharacterData who) =>
        Row(Parts.Price(DataHub.ShopItems.Get(Shop.Invitations[who]), Theme.Gold)).Aligned(.5f).Grow();
}
