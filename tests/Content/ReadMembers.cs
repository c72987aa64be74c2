using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Skirmora.Tests.Content;

/// <summary>What the game's code reads, as its compiled form tells: the fields, the properties, and whatever it holds in quotes.</summary>
public sealed class ReadMembers
{
    private static readonly Dictionary<int, OpCode> codes = typeof(OpCodes).GetFields()
        .Select(it => (OpCode)it.GetValue(null)!).ToDictionary(it => it.Value & 0xFFFF);

    public static readonly ReadMembers OfContent = new("Content"), OfGame = new("Content", "Game", "Services", "Framework", "Engine");

    private readonly HashSet<string> names = [];

    private ReadMembers(params string[] programs)
    {
        foreach (string it in programs) Read($"Skirmora.{it}.dll");
    }

    public HashSet<string> Texts { get; } = [];

    /// <param name="owner">The class that declares it.</param>
    public bool Contains(Type owner, string member) =>
        names.Contains($"{owner.Name}.{member}") || names.Contains($"{owner.Name}.get_{member}");

    private void Read(string program)
    {
        using var file = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, program)));
        MetadataReader code = file.GetMetadataReader();
        for (UserStringHandle it = MetadataTokens.UserStringHandle(1); !it.IsNil; it = code.GetNextHandle(it))
            Texts.Add(code.GetUserString(it));
        foreach (MethodDefinitionHandle it in code.MethodDefinitions)
            if (code.GetMethodDefinition(it).RelativeVirtualAddress is > 0 and var place)
                Read(code, file.GetMethodBody(place).GetILReader());
    }

    private void Read(MetadataReader code, BlobReader body)
    {
        while (body.RemainingBytes > 0)
        {
            int value = body.ReadByte();
            OpCode it = codes[value == 0xFE ? 0xFE00 | body.ReadByte() : value];
            if (it.OperandType is OperandType.InlineField or OperandType.InlineMethod && it != OpCodes.Stfld && it != OpCodes.Stsfld)
                names.Add(NameOf(code, MetadataTokens.EntityHandle(body.ReadInt32())));
            else if (it.OperandType == OperandType.InlineSwitch)
            {
                int ways = body.ReadInt32();
                body.Offset += 4 * ways;
            }
            else
                body.Offset += it.OperandType switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    _ => 4,
                };
        }
    }

    private static string NameOf(MetadataReader code, EntityHandle it)
    {
        switch (it.Kind)
        {
            case HandleKind.FieldDefinition:
                FieldDefinition field = code.GetFieldDefinition((FieldDefinitionHandle)it);
                return $"{NameOf(code, field.GetDeclaringType())}.{code.GetString(field.Name)}";
            case HandleKind.MethodDefinition:
                MethodDefinition method = code.GetMethodDefinition((MethodDefinitionHandle)it);
                return $"{NameOf(code, method.GetDeclaringType())}.{code.GetString(method.Name)}";
            case HandleKind.MemberReference:
                MemberReference member = code.GetMemberReference((MemberReferenceHandle)it);
                return $"{NameOf(code, member.Parent)}.{code.GetString(member.Name)}";
            case HandleKind.TypeDefinition: return code.GetString(code.GetTypeDefinition((TypeDefinitionHandle)it).Name);
            case HandleKind.TypeReference: return code.GetString(code.GetTypeReference((TypeReferenceHandle)it).Name);
            default: return "";
        }
    }
}
