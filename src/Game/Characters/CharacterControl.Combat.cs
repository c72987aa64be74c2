namespace Skirmora.Game;

// The road of a hit: the attacker's client asks, scales and sends; every client receives, scales and applies; the victim's
// owner alone sees the health change, and reports the death.
public sealed partial class CharacterControl
{
    /// <summary>What whoever kills this character learns.</summary>
    public int ExperienceForKiller =>
        (int)MathF.Floor(MathF.Pow(CharacterIngamePromotionTable.I.levelingBoostFactor, Level - 1) * data.experience);

    private CharacterWounds Wounds => field ??= new(this);

    /// <summary>What this level takes; 0 ends the climb.</summary>
    private int ExperienceRequired =>
        CharacterIngamePromotionTable.I.ElementAtOrDefault(Math.Max(Level, 1) - 1);

    protected override void SubscribeGameEvents()
    {
        Hear<CharacterScoreChanged>(_ => IsMyPlayer, it => Score = it.instance.Score);
        Hear<IngameCharacterExit>(it => it.control is null || this.Is(it.control), OnCharacterExit);
        Hear<IngameCharacterLevelUp>(it => this.Is(it.control), OnCharacterLevelUp);
        Hear<IngameCharacterLevelUpdate>(it => this.Is(it.control), it => Stats.LevelAdjustment(it.level));
        Hear<IngameCharacterHealRequest>(it => this.Is(it.casterViewID), OnCharacterHealRequest);
        Hear<IngameCharacterHealReceive>(it => this.Is(it.targetViewID), OnCharacterHealReceive);
        Hear<IngameCharacterDamageRequest>(it => this.Is(it.casterViewID), OnCharacterDamageRequest);
        Hear<IngameCharacterDamageReceive>(it => this.Is(it.targetViewID), OnCharacterDamageReceive);
        SubscribeGameEvent<IngameCharacterKillReceive>(it => IsAlive && this.Is(it.casterViewID) && OnCharacterKill(it));
        Hear<IngameCharacterDieReceive>(it => this.Is(it.targetViewID), OnCharacterDie);
        SubscribeWorldEvents();
    }

    /// <summary>Only the living hear, and only what concerns them.</summary>
    private void Hear<TEvent>(Predicate<TEvent> concernsMe, Action<TEvent> act) =>
        SubscribeGameEvent(it => IsAlive && concernsMe(it), act);

    private void OnCharacterHealRequest(IngameCharacterHealRequest it)
    {
        requestedHealAmount = it.amount;
        BroadcastGameEvent(new IngameCharacterHealRequestUpdate(it.casterViewID, it.targetViewID, it.amount, it.type));
        BroadcastGameEvent(
            new IngameCharacterHealRequestSend(it.casterViewID, it.targetViewID, requestedHealAmount, it.type));
    }

    private void OnCharacterHealReceive(IngameCharacterHealReceive it)
    {
        receivedHealAmount = it.amount;
        BroadcastGameEvent(new IngameCharacterHealReceiveUpdate(it.casterViewID, it.targetViewID, it.amount, it.type));
        ChangeHealth(receivedHealAmount);
        RevealToMyPlayer(it.casterViewID);
        BroadcastGameEvent(
            new IngameCharacterHealReceiveComplete(it.casterViewID, it.targetViewID, receivedHealAmount, it.type));
    }

    /// <summary>Another player's client may name any amount.</summary>
    private void ChangeHealth(long change) => Health = (int)Math.Clamp(Health + change, 0, int.MaxValue);

    private void OnCharacterDamageRequest(IngameCharacterDamageRequest it)
    {
        requestedDamageAmount = it.amount;
        BroadcastGameEvent(new IngameCharacterDamageRequestUpdate(
            it.casterViewID, it.targetViewID, it.skillID, it.type, it.amount));
        BroadcastGameEvent(new IngameCharacterDamageRequestSend(
            it.casterViewID, it.targetViewID, it.skillID, it.type, requestedDamageAmount));
    }

    private void OnCharacterDamageReceive(IngameCharacterDamageReceive it)
    {
        receivedDamageAmount = Wounds.Believe(it.casterViewID, it.amount);
        BroadcastGameEvent(
            new IngameCharacterDamageReceiveUpdate(it.casterViewID, it.targetViewID, it.skillID, receivedDamageAmount));
        ShowImpact(it.skillID, isForeign: !IsMyPlayer && !Manager_Game.I.Characters.MyCharacter.Is(it.casterViewID));
        Local.FocusedTarget = Manager_Game.I.Characters[it.casterViewID];
        ChangeHealth(-(long)receivedDamageAmount);
        if (receivedDamageAmount > 0) Components.Renderer.SetHit();
        RevealToMyPlayer(it.casterViewID);
        BroadcastGameEvent(new IngameCharacterDamageReceiveComplete(
            it.casterViewID, it.targetViewID, it.skillID, receivedDamageAmount));

        if (IsMine && Health < 1)
            BroadcastGameEvent(new IngameCharacterDieRequest(it.casterViewID, it.targetViewID, it.skillID));
        else PlaySound(data.sound.hitSoundManner);
    }

    /// <returns>False when the victim is gone already.</returns>
    private bool OnCharacterKill(IngameCharacterKillReceive it)
    {
        if (Manager_Game.I.Characters[it.targetViewID] is not { } victim) return false;

        if (victim.Property.Identity.IsPlayer) KillCount++;
        Experience += victim.ExperienceForKiller;
        if (ExperienceRequired is > 0 and var required && Experience >= required)
        {
            Experience -= required;
            BroadcastGameEvent(new IngameCharacterLevelUp(this));
        }
        BroadcastGameEvent(new IngameCharacterKillReceiveComplete(this, victim, it.skillID));
        return true;
    }

    private void OnCharacterDie(IngameCharacterDieReceive it)
    {
        Killer = it.casterViewID;
        Health = 0;
        if (IsMyPlayer) Manager_Game.I.SetData(this);
        CharacterControl? killer = Manager_Game.I.Characters[it.casterViewID];
        BroadcastGameEvent(new IngameCharacterDieReceiveComplete(killer, this, it.skillID));
        BroadcastGameEvent(new IngameCharacterExit(this, State.Dead));
    }

    private void OnCharacterExit(IngameCharacterExit it)
    {
        if (it.state == State.Cheering) PlaySound(data.sound.cheerSoundManner);
        if (it.state == State.Dead) PlaySound(data.sound.dieSoundManner);
        State = it.state;
    }

    private void OnCharacterLevelUp(IngameCharacterLevelUp it)
    {
        Level++;
        ShowEffect(data.rendering.levelUp, isLocal: true);
        PlaySound(data.sound.levelUpSoundManner);
    }

    /// <summary>Every client shows the skill's impact for itself.</summary>
    private void ShowImpact(string skillID, bool isForeign)
    {
        if (SkillSettings.I.Find(it => it.ID == skillID) is not { } skill) return;
        if (skill.rendering.endParticle is { } effect)
        {
            Vector3 place = transform.Position + Vector3.UnitY + 0.75f * RandomUtility.InsideUnitSphere();
            BroadcastGameEvent(new IngameEffectGenerationRequest(
                EffectSettings.I.Find(effect, isForeign).Name, place, transform.Rotation, isLocal: true));
        }
        PlaySound(skill.sound.endSoundManner);
    }

    /// <param name="isLocal">Other clients see it by themselves, or not at all.</param>
    internal void ShowEffect(Template? effect, bool isLocal, float scale = 1)
    {
        if (effect is null) return;
        effect = EffectSettings.I.Find(effect, isForeign: isLocal && !IsMyPlayer);
        BroadcastGameEvent(new IngameEffectGenerationRequest(effect.Name, transform.Position, transform.Rotation, new(scale), isLocal));
    }

    /// <returns>The sound, for who may have to stop it.</returns>
    internal SoundPlay PlaySound(SoundManner? sound) =>
        sound is null ? default : SOUND.I.PlaySFX(sound, gameObject);

    private void RevealToMyPlayer(string viewID)
    {
        if (IsMyPlayer)
            BroadcastGameEvent(new IngameCharacterIdentify(viewID, CharacterInteract.RevealDuration));
    }
}
