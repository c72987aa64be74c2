using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>All that somebody can become better at: a row for each skill, and what opens what.</summary>
public static class TalentTree
{
    private const float Height = 540, SkillColumn = 150, FirstColumn = 420, NextColumn = 690, ColumnStep = 230;

    /// <summary>In the colour of what the talent that requires something has come to.</summary>
    private static readonly Template Line = new("TalentLine", () =>
    {
        var it = new Bound<TalentInstance>();
        var line = new Plate { Radius = 0, IsPointerTarget = false };
        return new(new Area { Size = new(0, 4), IsFree = true, Anchors = Anchors.TopLeft }, it, line, new UITalentRequisitionLine(),
            new Follower<Color>(it.To(talent => talent.IsUnlocked ? Theme.Amber : talent.IsUnlockAvailable ? Theme.Cyan : Theme.Line), now => line.Color = now));
    });

    public static readonly Template Window = new("TalentTree", () =>
    {
        var hero = new Bound<CharacterInstance>();
        return Screen(
            new UITechtreeWindow { character = hero }, hero,
            Backdrop(Backdrops.Street, .42f),
            TopBar("Lobby.Talents", Actions.OpenLobby,
                Text("Talents.Whose", new LocalizedBinding(hero.To(it => it.Data.decoration.nameKey)!), hero.To(it => it.LevelPlusOne)).In(Theme.Note),
                Parts.Wallet(Money.Vials, 36), Parts.Wallet(Money.Brains, 36)).OnBack(Actions.OpenLobby),
            When(hero.To(it => it.Data), who => who is null ? Layers() : Tree(who)).Fill(new(24, 88, 24, 68)),
            Row(
                Legend("lock", Theme.Muted, "Talents.Locked"), Legend("upgrade", Theme.Cyan, "Talents.Open"),
                Legend("family-tree", Theme.Amber, "Talents.Levelled"), Legend("check", Theme.Gold, "Talents.Highest"))
                .Spaced(28).At(Anchors.BottomLeft, 44, 24),
            Row(KeyHint(MenuActions.Confirm, "Talents.Look"), KeyHint(MenuActions.Back, "Window.Back")).Spaced(18).At(Anchors.BottomRight, 24, 24));
    });

    private static GameObject Legend(string icon, Color color, string key) =>
        Row(Icon(icon, 18).In(color), Text(key).In(Theme.Regular(14, Theme.Muted))).Spaced(7);

    private static GameObject Tree(CharacterData who)
    {
        GameObject lines = Layers().Fill(), nodes = Layers().Fill();
        (SkillInstance skill, TalentInstance[] talents)[] rows =
        [
            .. DataHub.Characters.Get(who).Skills.Select(it => (it, it.Talents.ToArray())).Where(it => it.Item2.Length > 0),
        ];
        float lane = Height / rows.Sum(row => LanesOf(row.talents)), top = 18;
        bool isFirst = true;
        foreach ((SkillInstance skill, TalentInstance[] talents) in rows)
        {
            int lanes = LanesOf(talents);
            float middle = top + lanes * lane / 2;
            SkillNode(skill).At(Anchors.TopLeft, SkillColumn, middle).Pivoted(.5f, .5f).SetParent(nodes, keepPlace: false);
            for (int i = 0; i < talents.Length; i++)
            {
                // The first of a tree opens the others.
                Vector2 place = i == 0
                    ? new(FirstColumn, middle)
                    : new(NextColumn + (i - 1) / lanes * ColumnStep, top + ((i - 1) % lanes + .5f) * lane);
                GameObject node = TalentNode(talents[i]).At(Anchors.TopLeft, place.X, place.Y).Pivoted(.5f, .5f);
                if (isFirst) node.First();
                isFirst = false;
                node.SetParent(nodes, keepPlace: false);
            }
            top += lanes * lane;
        }
        return Layers(
            new Plate { Color = Theme.Panel, Cut = 14, Border = Theme.Edge },
            new UICharacterTechtreeBox { requisitionLineContainer = lines, requisitionLinePrefab = Line }, lines, nodes).Grow().Sized(0, Height + 24);
    }

    /// <summary>Two rows of talents for whoever has three or more.</summary>
    private static int LanesOf(TalentInstance[] talents) => talents.Length > 2 ? 2 : 1;

    private static GameObject SkillNode(SkillInstance skill) => Layers(
        new Bound<SkillInstance>(skill),
        new Plate { Color = Theme.AmberFace, Cut = 10, IsPointerTarget = false },
        Icon(skill.Data.decoration.buttonIconSprite!, 38).In(Theme.Ink).At(Anchors.Middle),
        Text(skill.Data.decoration.nameKey).In(Theme.Bold(12).Outlined).At(Anchors.Bottom, 0, -17)).Sized(56, 56);

    private static GameObject TalentNode(TalentInstance talent)
    {
        var it = new Bound<TalentInstance>(talent);
        GameObject face = Talent(talent.Data.decoration.buttonIconSprite!, StageOf(it),
            it.To(now => now.LevelPlusOne), talent.LevelLimitPlusOne, it.To(now => $"{now.UnlockChargeAmount}"));
        return Layers(it, new Plate { Color = Color.Clear }, face.At(Anchors.Middle)).Sized(66, 66).Does(Actions.OpenTalent);
    }

    public static Binding<TalentStage> StageOf(Bound<TalentInstance> it) => it.To(talent =>
        talent.IsUnlocked ? talent.IsMaximumLevel ? TalentStage.Highest : TalentStage.Owned
        : talent.IsUnlockAvailable ? TalentStage.Open : TalentStage.Locked);
}
