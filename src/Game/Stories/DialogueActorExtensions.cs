namespace Skirmora.Game;

public static class DialogueActorExtensions
{
    /// <summary>Puts the speaker into a text that leaves room for him.</summary>
    public static string GetTokenizedString(this IDialogueActor actor, string input) => input
        .Replace("{{Actor.Name}}", Localization.Get(actor.Name))
        .Replace("{{Actor.Color}}", actor.DialogueColor.ToHtml())
        .Replace("{{Actor.TextureName}}", actor.Portrait)
        .Replace("{{Actor.SpriteName}}", actor.PortraitSprite);
}
