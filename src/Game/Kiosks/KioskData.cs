namespace Skirmora.Game;

/// <summary>A shop in the arena. Once used it closes for a while.</summary>
public abstract class KioskData : Asset, IStringIdentity
{
    /// <summary>How many items it offers at a time.</summary>
    public int capacity;

    /// <summary>Seconds until it opens again.</summary>
    public float cooltime;
    public Template playModel = null!;

    /// <summary>For whoever wants to tell the room that it has opened.</summary>
    public string? announcementKey;

    public string ID => Name;

    /// <summary>It opens. Each client prepares for its own player.</summary>
    public abstract void PrepareItems(KioskControl kiosk);

    /// <summary>It closes.</summary>
    public abstract void DiscardItems(KioskControl kiosk);

    /// <summary>Somebody has walked in while it is open.</summary>
    public abstract void TriggerEnter(CharacterControl character, KioskControl kiosk);

    /// <summary>It is open for nothing. Only its owner's answer counts.</summary>
    public virtual bool IsEmpty(KioskControl kiosk) => false;
}

/// <summary>Puts out a bundle when it opens, and closes when somebody comes for it.</summary>
public sealed class AutomaticKioskData : KioskData
{
    public ItemBundleData bundle = null!;

    public override void PrepareItems(KioskControl kiosk)
    {
        if (kiosk.PhotonView.IsMine)
            GameEvent.Broadcast(GameSession.Instance, new IngameItemCreateRequest(bundle.ID, kiosk.transform.Position));
    }

    public override void DiscardItems(KioskControl kiosk) { }

    public override void TriggerEnter(CharacterControl character, KioskControl kiosk)
    {
        if (character is { IsMine: true, Property.Identity.CanUseItem: true })
            GameEvent.Broadcast(kiosk, new IngameKioskDeactivationRequest(kiosk.ViewID));
    }

    /// <summary>Who stood there when it opened has taken the bundle without walking in.</summary>
    public override bool IsEmpty(KioskControl kiosk) => !Manager_Game.I.Bundles.Has(bundle, kiosk.transform.Position);
}

/// <summary>Lets the player choose.</summary>
public sealed class SelectableKioskData : KioskData
{
    public Template windowPrefab = null!;
    public List<KioskItemData> availableItemList = [];

    /// <summary>The first places are kept for these categories, one each. They may be on the black list too.</summary>
    public List<KioskItemDataCategory> itemCategoryWhiteList = [];

    /// <summary>What the other places never offer.</summary>
    public List<KioskItemDataCategory> itemCategoryBlackList = [];

    public override void PrepareItems(KioskControl kiosk) =>
        PickItems(DataHub.Account.ActiveCharacter.Data.profile.race, kiosk.KioskItems);

    public override void DiscardItems(KioskControl kiosk) => Array.Clear(kiosk.KioskItems);

    public override void TriggerEnter(CharacterControl character, KioskControl kiosk)
    {
        if (character.IsMyPlayer) UIGameKioskWindow.Open(new OpenGameKioskWindow(windowPrefab, character, kiosk));
    }

    /// <summary>Draws an offer for players of a race, place after place. It fails at the first for which nothing is left.</summary>
    public void PickItems(CharacterRaceData race, KioskItemData?[] places)
    {
        List<KioskItemData> pool = availableItemList.FindAll(item => item.CompatibleWith(race));
        if (pool.Count < places.Length) throw NotEnough();

        for (int i = 0; i < places.Length && i < itemCategoryWhiteList.Count; i++)
            places[i] = Draw(pool.FindAll(item => item.category == itemCategoryWhiteList[i]));

        pool.RemoveAll(item => itemCategoryBlackList.Contains(item.category));
        for (int i = 0; i < places.Length; i++)
            places[i] ??= Draw(pool);

        KioskItemData Draw(List<KioskItemData> candidates)
        {
            if (candidates.Count == 0) throw NotEnough();
            KioskItemData item = candidates.PickItem();
            pool.Remove(item);
            return item;
        }

        InvalidOperationException NotEnough() => new($"Kiosk Items Not Enough => {race.Name} (KioskData:{Name})");
    }
}

public sealed class KioskSettings : AbstractDataHubAssetSettings<KioskSettings, KioskData>;

public sealed class KioskItemDataCategory : Asset, IStringIdentity
{
    public string ID => Name;
}

public sealed class KioskItemData : Asset, IStringIdentity
{
    /// <summary>Who has bought it is remembered as its owner; he can buy it again all the same.</summary>
    public bool isConsumeExclusive;
    public KioskItemDataCategory category = null!;

    /// <summary>Who may buy it; none means everybody.</summary>
    public List<CharacterRaceData> races = [];

    /// <summary>Not yet part of the draw.</summary>
    public int rarity;
    public KioskItemActionData action = null!;

    public CoinItemData itemData = null!;
    public int price;

    public Template? vfxOnAccept;
    public SoundManner? sfxOnAccept;
    public string? buttonIconImage, buttonFrameImage;

    public string ID => Name;
    public string NameKey => $"KioskItem.{Name}.Name";
    public string NoteKey => $"KioskItem.{Name}.Note";
    public string AcceptedMessageKey => $"KioskItem.{Name}.Message.Accepted";
    public string DeniedMessageKey => $"KioskItem.{Name}.Message.Denied";

    public bool CompatibleWith(CharacterRaceData race) => races.Count == 0 || races.Contains(race);

    public void Apply(CharacterControl character, Vector3 position)
    {
        character.ShowPickUp(vfxOnAccept, sfxOnAccept, position);
        action.Apply(character);
    }
}

public sealed class KioskItemSettings : AbstractDataHubAssetSettings<KioskItemSettings, KioskItemData>;

/// <summary>Looks that several offers can share.</summary>
public sealed class KioskItemDecorationData : Asset
{
    public string nameKey = "", messageString = "";
    public string? buttonIconImage, buttonFrameImage;
}

/// <inheritdoc cref="KioskItemDecorationData"/>
public sealed class KioskItemRenderingData : Asset
{
    public Template? activate;
}

/// <summary>What a bought item does.</summary>
public abstract class KioskItemActionData
{
    public abstract void Apply(CharacterControl character);
}

public sealed class KioskItemActionHealData : KioskItemActionData
{
    public int value;

    public override void Apply(CharacterControl character) =>
        CharacterInteract.SendHeal(character, character.ViewID, Heal.Kiosk, value);
}

/// <summary>A skill for the place that is kept for bought ones.</summary>
public sealed class KioskItemActionSkillData : KioskItemActionData
{
    public SkillData skillData = null!;

    public override void Apply(CharacterControl character) => character.Behaviours.ApplySkill(skillData.ToScript());
}

public sealed class KioskItemActionStatData : KioskItemActionData
{
    public StatType type;
    public float value;

    public override void Apply(CharacterControl character) => character.Stats.ConstantAdjustment(type, value);
}

/// <summary>Seconds for the countdown.</summary>
public sealed class KioskItemActionTimeData : KioskItemActionData
{
    public int value;

    public override void Apply(CharacterControl character) =>
        GameEvent.Broadcast(character, new IngameQuestChangeDuration(character, value));
}
