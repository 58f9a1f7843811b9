/**
 * An ESLint rule that reports code which singles out a tenant by comparing, searching, indexing or
 * switching. It judges by names and syntax alone: namesTenant recognizes an expression for the
 * current tenant, and isCertain one for a fixed tenant. The visitors at the end combine the two.
 */
const tenantName = /^(AppTheme|themeKey|tenantId|TenantId|tnt_id|app_id|tenantIdClaim)$/;

/** Whether an expression is the current tenant: `Number(claims?.tnt_id)`, `themeConst.AppTheme.toLowerCase()`. */
function namesTenant(node) {
  switch (node?.type) {
    case 'Identifier':
      return tenantName.test(node.name);
    case 'ChainExpression':
      return namesTenant(node.expression);
    case 'LogicalExpression':
      return namesTenant(node.left);
    case 'MemberExpression':
      // Only the last name counts: "themeConst.AppTheme" matches, but "AppTheme.length" doesn't.
      return !node.computed && namesTenant(node.property);
    case 'CallExpression':
      return (
        namesTenant(node.callee) ||
        (/^(Number|String)$/.test(node.callee.name) && namesTenant(node.arguments[0])) ||
        (/^(to.*Case|trim)$/.test(node.callee.property?.name) && namesTenant(node.callee.object))
      );
    default:
      return false;
  }
}

/** Forbids comparing tenants outside of config/. */
export const tenantsInConfig = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const message =
      'Add an option to config/options/ instead of comparing tenants, and read it by its name: ' +
      '`const { ranksTeams } = useTenant()` in a component, `tenant.ranksTeams` elsewhere.';
    const complain = (node) => context.report({ node, message });

    /** Whether an expression is a particular tenant: 'Velmora', ids.velmora, or a constant with such a value. */
    function isCertain(node) {
      // Comparing with null only asks whether there is a tenant, so it is allowed.
      if (node.type === 'Literal') {
        return node.value !== null;
      }
      if (node.type === 'MemberExpression') {
        return ['ids', 'settings'].includes(node.object.name);
      }
      // Searches from the innermost scope outwards, and the first variable with this name decides.
      // It counts only if it was declared with a literal, so a parameter doesn't.
      for (let scope = context.sourceCode.getScope(node); scope && node.type === 'Identifier'; scope = scope.upper) {
        const variable = scope.set.get(node.name);
        if (variable) {
          return variable.defs[0]?.node.init?.type === 'Literal';
        }
      }
      return false;
    }

    return {
      'BinaryExpression[operator=/^[!=]==?$/]': (node) => {
        const { left, right } = node;
        // Needs a fixed tenant on the other side, in either order. "tenantId === user.tenantId"
        // passes, because neither side is a particular tenant.
        if ((namesTenant(left) && isCertain(right)) || (namesTenant(right) && isCertain(left))) {
          complain(node);
        }
      },
      'CallExpression[callee.property.name=/^(includes|startsWith|endsWith|indexOf|match|test|has)$/]': (node) => {
        // Covers both directions: "AppTheme.startsWith('Vel')" and "list.includes(tenantId)".
        if (namesTenant(node.callee.object) || namesTenant(node.arguments[0])) {
          complain(node);
        }
      },
      'MemberExpression[computed=true]': (node) => namesTenant(node.property) && complain(node),
      SwitchStatement: (node) => namesTenant(node.discriminant) && complain(node),
    };
  },
};
