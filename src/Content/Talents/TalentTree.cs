using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Content.TalentWidgets;

namespace Skirmora.Content;

/// <summary>All that somebody can become better at: talents stand on the rings of sound that run out of their skill.</summary>
public static class TalentTree
{
    private const float Width = 1232, Height = 560, WidestColumn = 440, SkillX = 92, FirstRing = 148, SecondRing = 232, ThirdRing = 278;
    private const int ManyTalents = 3;

    /// <summary>Where the talents stand around their skill: distance, and degrees from the right. The first opens the others.</summary>
    private static readonly (float distance, float angle)[][] places =
    [
        [(FirstRing, 0)],
        [(FirstRing, 0), (ThirdRing, 0)],
        [(FirstRing, 0), (SecondRing, -40), (SecondRing, 40)],
        [(FirstRing, 0), (SecondRing, -62), (ThirdRing, -26), (SecondRing, 40)],
        [(FirstRing, 0), (SecondRing, -62), (ThirdRing, -26), (ThirdRing, 26), (SecondRing, 62)],
    ];

    /// <summary>In the colour of what the talent that requires something has come to.</summary>
    private static readonly Template Line = new("TalentLine", () =>
    {
        var it = new Bound<TalentInstance>();
        var stroke = new Stroke();
        var area = new Area { Size = new(0, 4), IsFree = true, Anchors = Anchors.TopLeft };
        return new(area, it, stroke, new UITalentRequisitionLine(), new Follower<TalentStage>(StageOf(it), now =>
        {
            (stroke.From, stroke.To) = (new(0, 2), new(area.Size.X, 2));
            (stroke.Color, stroke.Width, stroke.Dash) = now switch
            {
                TalentStage.Locked => (Color.Hex("3A4658"), 3, 0),
                TalentStage.Open => (Theme.Amber.WithAlpha(.7f), 3, 6),
                _ => (Theme.Amber, 4, 0),
            };
        }));
    });

    public static readonly Template Window = new("TalentTree", () =>
    {
        var hero = new Bound<CharacterInstance>();
        return Screen(
            new UITechtreeWindow { character = hero }, hero,
            Backdrop(Backdrops.Street, .42f),
            TopBar("Lobby.Talents", Actions.GoBack, Parts.Wallet(Money.Vials, 36), Parts.Wallet(Money.Brains, 36)).OnBack(Actions.GoBack),
            Layers(
                new Plate { Color = Theme.Panel, Cut = 14, Border = Theme.Edge, IsPointerTarget = false },
                Layers(new UICharacterTalentTreePivot()).Fill(),
                Row(
                    Portrait(hero.To(it => it.Data.decoration.headSprite), Theme.Amber, 28),
                    Text("Talents.Whose", new LocalizedBinding(hero.To(it => it.Data.decoration.nameKey)!), hero.To(it => it.LevelPlusOne))
                        .In(Theme.Bold(15))).Spaced(10).At(Anchors.TopLeft, 20, 16)).Fill(new(24, 88, 24, 68)),
            Row(
                Legend(TalentStage.Locked, "Talents.Locked"), Legend(TalentStage.Open, "Talents.Open"),
                Legend(TalentStage.Owned, "Talents.Levelled"), Legend(TalentStage.Highest, "Talents.Highest"))
                .Spaced(28).At(Anchors.BottomLeft, 44, 24),
            Row(KeyHint(MenuActions.Confirm, "Talents.Look"), KeyHint(MenuActions.Back, "Window.Back"))
                .Spaced(18).At(Anchors.BottomRight, 24, 24));
    });

    public static Binding<TalentStage> StageOf(Bound<TalentInstance> it) => it.To(talent =>
        talent.IsUnlocked ? talent.IsMaximumLevel ? TalentStage.Highest : TalentStage.Owned
        : talent.IsUnlockAvailable ? TalentStage.Open : TalentStage.Locked);

    /// <summary>The tree of one character, and the previews of its skills and talents for other windows.</summary>
    internal static void SetTemplates(CharacterData who)
    {
        who.decoration.techtreePrefab = new($"{who.Name}Tree", () => Build(who));
        who.decoration.skillPreviewPrefab = new($"{who.Name}Skills", () =>
            Column([new UICharacterSkillPreviewBox(), .. Parts.SkillsOf(who).Select(SkillRow)]).Spaced(3)); // all six are in view
        who.decoration.talentPreviewPrefab = new($"{who.Name}Talents", () =>
            Row([new UICharacterTalentPreviewBox(), .. Parts.SkillsOf(who).SelectMany(it => it.Data.talents).Select(Preview)]).Spaced(6));
    }

    /// <summary>Skills with many talents have a column of their own, the others share one.</summary>
    private static GameObject Build(CharacterData who)
    {
        SkillInstance[] skills =
        [
            .. DataHub.Characters.Get(who).Skills.Where(it => it.Data.talents.Count > 0).OrderByDescending(it => it.Data.talents.Count),
        ];
        List<SkillInstance[]> columns = [.. skills.Where(HasMany).Select(it => new[] { it }), .. skills.Where(it => !HasMany(it)).Chunk(2)];
        float width = Math.Min(Width / columns.Count, WidestColumn), left = (Width - width * columns.Count) / 2;

        GameObject rings = Layers(new Mask()).Fill(), lines = Layers().Fill(), nodes = Layers().Fill();
        for (int x = 0; x < columns.Count; x++)
            for (int y = 0; y < columns[x].Length; y++)
                Plant(columns[x][y], new(left + x * width + SkillX, (y + .5f) * Height / columns[x].Length), rings, nodes);
        List<Bound<TalentInstance>> talents = nodes.AllBelow<Bound<TalentInstance>>(includeInactive: true);
        Bound<TalentInstance>? next = talents.Find(it => it.Record is { IsUnlockPurchasable: true } or { IsLevelUpPurchasable: true });
        (next ?? talents.FirstOrDefault())?.gameObject.First();
        return Layers(
            new Shrinking { width = Width + 48 },
            new UICharacterTechtreeBox { requisitionLineContainer = lines, requisitionLinePrefab = Line }, rings, lines, nodes)
            .At(Anchors.Middle).Sized(Width, Height);

        static bool HasMany(SkillInstance it) => it.Data.talents.Count >= ManyTalents;
    }

    private static void Plant(SkillInstance skill, Vector2 root, GameObject rings, GameObject nodes)
    {
        Layers(new Rings { Color = Theme.Amber.WithAlpha(.16f), IsLight = true, Radius = ThirdRing })
            .Sized(2 * ThirdRing, Math.Min(2 * ThirdRing, Height)).StandOn(rings, root);
        SkillNode(skill).StandOn(nodes, root);
        TalentInstance[] talents = [.. skill.Talents];
        for (int i = 0; i < talents.Length; i++)
        {
            (float distance, float angle) = places[talents.Length - 1][i];
            (float sine, float cosine) = MathF.SinCos(angle * MathF.PI / 180);
            TalentNode(talents[i], .04f * i, isNameBeside: angle <= 0 && talents.Length != 2)
                .StandOn(nodes, root + distance * new Vector2(cosine, sine));
        }
    }

    private static void StandOn(this GameObject it, GameObject layer, Vector2 middle) =>
        it.At(Anchors.TopLeft, middle.X, middle.Y).Pivoted(.5f, .5f).SetParent(layer, keepPlace: false);

    private static GameObject SkillNode(SkillInstance skill)
    {
        var it = new Bound<SkillInstance>(skill);
        return Layers(
            it, new Plate { Color = Theme.AmberFace, Cut = 12, IsPointerTarget = false, Halo = new(Theme.Amber.WithAlpha(.25f), 14) },
            SkillButtonIcon(it, 46).In(Theme.Ink).At(Anchors.Middle),
            SkillNameLabel(it).In(Theme.Bold(14).Outlined).At(Anchors.Bottom, 0, -22)).Sized(70, 70);
    }

    /// <param name="isNameBeside">Ways to other talents lead through the place below it.</param>
    private static GameObject TalentNode(TalentInstance talent, float delay, bool isNameBeside)
    {
        var it = new Bound<TalentInstance>(talent);
        GameObject face = Talent(talent.Data.decoration.buttonIconSprite!, StageOf(it),
            it.To(now => now.LevelPlusOne), talent.LevelLimitPlusOne, it.To(now => $"{now.UnlockChargeAmount}"),
            canPay: it.To(now => now.IsUnlockPurchasable));
        GameObject name = TalentNameLabel(it).In(Theme.Regular(13) with { Fit = TextFit.Wrap, LineHeight = 1.1f, Outline = 1.6f })
            .Sized(104, 32);
        var chosen = new Disc { Color = Theme.Text, Ring = 2, Inset = -6 };
        return Layers(
            it, new Disc { Color = Color.Clear }, new Plate { Color = Color.Clear, Radius = 33 },
            new Follower<bool>(Binding.Watch(() => EventSystem.Window?.gameObject.Get<UITalentWindow>()?.talent.Record == talent),
                isChosen => chosen.Enabled = isChosen),
            Layers(chosen).Fill(), face.At(Anchors.Middle).Pops(from: .7f, delay: delay),
            isNameBeside ? name.Aligned(0, .5f).At(Anchors.Left, 76) : name.Aligned(.5f, 0).At(Anchors.Bottom, 0, -50))
            .Sized(66, 66).Does(Actions.OpenTalent);
    }

    private static GameObject Legend(TalentStage stage, string key)
    {
        GameObject node = Talent("fist", stage, 2, 5, "", size: 21).At(Anchors.Middle);
        return Row(Layers(node).Sized(24, 24), Text(key).In(Theme.Regular(14, Theme.Muted))).Spaced(7);
    }

    private static GameObject SkillRow(SkillInstance skill)
    {
        var it = new Bound<SkillInstance>(skill);
        return Row(it, Button(
            ButtonStyle.Secondary, Actions.OpenSkill,
            Layers(SkillButtonFrame(it, 38).In(Theme.BrightLine).At(Anchors.Middle), SkillButtonIcon(it, 28).At(Anchors.Middle))
                .Sized(38, 38),
            Column(
                SkillNameLabel(it).In(Theme.Bold(16)),
                SkillTooltipLabel(it).In(Theme.Regular(13, Theme.Muted) with { Fit = TextFit.Cut })).Spaced(-1).Grow()).Grow().Sized(0, 44));
    }

    private static GameObject Preview(TalentData talent)
    {
        var it = new TalentPreviewItem(talent);
        return Layers(
            it, TalentButtonFrame(it, 38).In(Theme.Amber).At(Anchors.Middle), TalentButtonIcon(it, 23).At(Anchors.Middle),
            TalentUnlockOverlay(it, Layers(new Disc { Color = Theme.Ink.WithAlpha(.6f) }).Sized(40, 40)).At(Anchors.Middle),
            TalentMaxLevelOverlay(it, IconDisc("check", 15, Theme.Ink, Theme.Gold)).At(Anchors.BottomRight),
            TalentPromotableOverlay(it, Layers(new Disc { Color = Theme.Cyan }).Sized(9, 9), [TalentState.Unlockable])
                .At(Anchors.TopRight, 2, 2)).Sized(38, 38);
    }
}
