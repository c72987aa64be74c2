using static Skirmora.Content.Skills;

namespace Skirmora.Content;

// What the characters' own skills have in common.
public static partial class Cast
{
    private const CharacterState StunOrSilence = CharacterState.Stun | CharacterState.Silent;

    private static T Attack<T>(string name, string icon, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Attack, SkillPlaces.RightStick, icon, it =>
        {
            (it.isAutoTargeting, it.unusableStates) = (true, CharacterState.Stun);
            it.sound.voiceSoundManner = null; // that of one's side is for skills: nobody shouts at every blow
            fill(it);
            it.rendering.area = it switch
            {
                ActiveAttackRangeSkillData shot => AimAreas.Lane(shot.distance),
                ActiveAttackShellSkillData blast => AimAreas.Sector(blast.distance, blast.angle),
                _ => null,
            };
        });

    /// <summary>A weapon that strikes once: all that stands before the character.</summary>
    /// <param name="third">Of a last blow that never comes. Some talents leave it out, others ask for it.</param>
    private static ActiveAttackMeleeSkillData Blow(
        string name, string icon, EchoData echo, SoundManner swing, SoundManner hit, float factor, float range, float angle,
        SoundManner? voice = null, Damage third = Damage.SingleHit) =>
        Attack<ActiveAttackMeleeSkillData>(name, icon, it =>
        {
            it.hit_First = it.hit_Second = new(Damage.SingleHit, factor, range, angle);
            it.hit_Third = it.hit_First with { type = third };
            SetNoise(it, echo, swing, hit);
            it.sound.voiceSoundManner = voice;
        });

    private static T Active<T>(string name, string icon, float cooltime, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Own, SkillPlaces.SkillButton, icon, it =>
        {
            (it.cooltimeRequired, it.cooltimeDefault) = (cooltime, cooltime);
            (it.checkInterval, it.activationProbability, it.unusableStates) = (1.5f, .5f, StunOrSilence);
            fill(it);
        });

    private static T Passive<T>(string name, string icon, Action<T> fill) where T : SkillData, new() =>
        Skill(name, SkillPlaces.OwnPassive, null, icon, fill);

    /// <summary>So many shots at once, then one for every so many seconds.</summary>
    private static void SetMagazine(SkillData it, int size, float recharge) =>
        (it.stackLimit, it.stackDefault, it.rechargeDuration) = (size, size, recharge);

    /// <param name="hit">Where it lands, if it does.</param>
    private static void SetNoise(SkillData it, EchoData echo, SoundManner start, SoundManner? hit = null) =>
        (it.echo, it.sound.startSoundManner, it.sound.endSoundManner) = (echo, start, hit);
}
