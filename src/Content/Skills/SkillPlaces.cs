namespace Skirmora.Content;

/// <summary>A character has one skill for each of these. The first five have a control of their own.</summary>
public static class SkillPlaces
{
    public static readonly SkillDataCategory
        Move = Place("Move"), Attack = Place(Controls.Attack),
        Own = Place(Controls.Skill), OfRace = Place(Controls.RaceSkill), Bought = Place(Controls.BoughtSkill),
        OwnPassive = Place("Passive Skill"), PassiveOfRace = Place("Passive Race Skill"),
        Pocket = Place("Pocket");

    public static readonly SkillInputData
        LeftStick = Define<SkillInputData>("Left Stick", it => it.inputType = InputType.Axis),

        // Turn it to aim, let go to strike.
        RightStick = Define<SkillInputData>("Right Stick", it =>
        {
            (it.inputType, it.axis_position) = (InputType.AxisAction, JoystickPosition.Right);
            (it.action_actionName, it.action_elementName) = (Controls.Attack, Controls.ElementOf(Controls.Attack));
        });

    public static readonly SkillInputData
        SkillButton = Button(Controls.Skill), RaceButton = Button(Controls.RaceSkill), BoughtButton = Button(Controls.BoughtSkill);

    private static SkillDataCategory Place(string name) =>
        Define<SkillDataCategory>(name, it => (it.buttonID, it.buttonFrameSprite) = (name, "frame-skill"));

    private static SkillInputData Button(string action) => Define<SkillInputData>(action, it =>
    {
        it.inputType = InputType.Action;
        (it.action_actionName, it.action_elementName) = (action, Controls.ElementOf(action));
    });
}
