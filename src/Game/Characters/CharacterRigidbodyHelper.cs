namespace Skirmora.Game;

/// <summary>A character's body, which others run into, hit and touch. Its object's name begins with the character's id.</summary>
public sealed class CharacterRigidbodyHelper : CharacterComponentAgent
{
    public Collider Collider => field ??= gameObject.Need<Collider>();

    protected override void OnStart() => gameObject.SetNameToViewID(Control.ViewID);

    protected override void OnEnable() => Collider.Enabled = true;

    protected override void OnDisable() => Collider.Enabled = false;

    protected override void OnTriggerEnter(Collider other) => Control.TriggerStayEvent(other);

    protected override void OnTriggerStay(Collider other) => Control.TriggerStayEvent(other);
}
