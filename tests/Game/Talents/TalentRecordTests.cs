namespace Skirmora.Tests.Game;

public sealed class TalentRecordTests : RecordTest
{
    private static TalentInstance Heal => DataHub.Talents.Get(TestTalents.DashHeal);
    private static TalentInstance Blow => DataHub.Talents.Get(TestTalents.DashDamage);

    [Test]
    public void A_talent_is_unlocked_and_raised_for_its_price()
    {
        Heal.RequestUnlock();
        Heal.RequestLevelUp();
        Assert.That((Heal.IsUnlocked, Heal.Level, Brains.Amount), Is.EqualTo((true, 1, 15 - 5 - 4)));

        Heal.RequestLevelUp();
        Assert.That((Heal.Level, Brains.Amount), Is.EqualTo((1, 6)));
        Assert.That(Messages, Is.EqualTo(new[] { "No Brains" }));
    }

    [Test]
    public void A_preview_shows_the_skill_of_whoever_its_block_is_about()
    {
        CharacterInstance who = DataHub.Characters.First(it => it.Skills.Any());
        var block = new Bound<CharacterInstance>();
        var item = new SkillPreviewItem(who.Skills.First().Data.category);
        GameObject page = new GameObject(block, new GameObject(item)).Enter();

        block.Record = who;
        Assert.That(item.Record, Is.SameAs(who.Skills.First()));
        block.Record = null;
        Assert.That(item.Record, Is.Null);
        page.Destroy();
    }

    [Test]
    public void Refusals_say_why()
    {
        Heal.RequestLevelUp();
        Blow.RequestUnlock();
        Heal.RequestUnlock();
        Heal.RequestUnlock();
        GameEvent.Broadcast(new TalentLevelInjectionData(Heal, 99));
        Heal.RequestLevelUp();
        Blow.RequestUnlock();

        Assert.That(Messages, Is.EqualTo(new[]
        {
            "Message.Talent.NotUnlocked", "DashHeal first", "Message.Talent.AlreadyUnlocked", "Message.Talent.MaxLevel", "No Brains",
        }));
    }

    [Test]
    public void A_met_requirement_is_still_met_after_a_restart()
    {
        GameEvent.Broadcast(new TalentLevelInjectionData(Heal, 1));
        Restart();

        Assert.That(Blow.IsUnlockAvailable);
    }
}
