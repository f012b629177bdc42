/*
 * Scans the IL bytes of the methods and constructors for instructions that load an instance field
 * or its address, and collects the fields they name as pairs of module and token. The scan runs
 * once, on the first call of Contains, which then only looks up the set.
 */
using System.Reflection;

namespace Veltrane.Dev.Checks;

/// <summary>The fields whose values some code uses, found in the compiled methods of the game and its tools.</summary>
internal static class ReadFields
{
    private const byte LoadField = 0x7B;
    private const byte LoadFieldAddress = 0x7C;

    private static readonly Lazy<HashSet<(Module, int)>> All = new(Find);

    public static bool Contains(FieldInfo field) => All.Value.Contains((field.Module, field.MetadataToken));

    private static HashSet<(Module, int)> Find() =>
        [
            .. from type in GameTypes.All.Concat(typeof(ReadFields).Assembly.GetTypes())
            from method in type.GetMembers(
                    TemplateLink.StaticMembers | BindingFlags.Instance | BindingFlags.DeclaredOnly
                )
                .OfType<MethodBase>()
            let code = method.GetMethodBody()?.GetILAsByteArray() ?? []
            from at in Enumerable.Range(0, Math.Max(0, code.Length - sizeof(int)))
            where code[at] is LoadField or LoadFieldAddress
            let field = Resolve(method, BitConverter.ToInt32(code, at + 1))
            where field != null
            select (field.Module, field.MetadataToken),
        ];

    /// <summary>The field of a token; null for bytes that only look like an instruction.</summary>
    private static FieldInfo? Resolve(MethodBase method, int token)
    {
        // The top byte of a metadata token names its table: 0x04000012 >> 24 is 4, a field
        // definition.
        const int FieldDefinitions = 0x04,
            MemberReferences = 0x0A;
        if (token >> 24 is not (FieldDefinitions or MemberReferences))
            return null;
        try
        {
            // Fields of generic types need the type arguments to resolve. A constructor has none
            // of its own, and asking it for them would throw.
            return method.Module.ResolveField(
                token,
                method.DeclaringType!.GetGenericArguments(),
                method is MethodInfo ? method.GetGenericArguments() : null
            );
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}
